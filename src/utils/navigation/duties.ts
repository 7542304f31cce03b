import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { toggleShowFeedback, updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_STARTED, FEEDBACK_TARGETS, MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { setUserContext } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector, subdomainSelector } from '@/modules/authentication/selectors/session';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { userIdSelector } from '@/modules/profile/selectors';
import { useAutoRotationCheck } from '@/platform/autoRotation/useAutoRotationCheck';
import { fullscreen } from '@/platform/fullscreen';
import {
  ScreenOrientation,
  screensBothOrientations,
  screensOnlyPortrait,
} from '@/platform/orientation/ScreenOrientation';
import { type Turn, turnWish } from '@/platform/orientation/turnWish';
import { checkForInAppUpdate } from './checkForInAppUpdate';
import { NavigationService } from './NavigationService';

// What the navigator does beside navigating, as long as the app runs.

const { TARGET_LEARNER_SESSION, TARGET_FEEDBACK_GLOBAL_SATISFACTION } = FEEDBACK_TARGETS;

/** Counts a session as soon as it is known whose it is. */
export function useLearnerSession(isReconnecting: boolean): void {
  const dispatch = useDispatch();
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  const userId = useSelector(userIdSelector);
  const subdomain = useSelector(subdomainSelector);

  useEffect(() => {
    if (!isAuthenticated || !userId || !subdomain || isReconnecting) return;
    dispatch(setUserContext());
    dispatch(toggleShowFeedback(true));
    dispatch(
      updateActionsHistory(TARGET_LEARNER_SESSION, ACTION_STARTED, MODEL_FEEDBACK, TARGET_FEEDBACK_GLOBAL_SATISFACTION),
    );
  }, [dispatch, isAuthenticated, userId, subdomain, isReconnecting]);
}

export function useInAppUpdate(isReconnecting: boolean): void {
  const { value: minVersion } = useFeatureFlag(Slugs.MinAppVersion);

  useEffect(() => {
    if (minVersion && !isReconnecting) void checkForInAppUpdate(String(minVersion));
  }, [minVersion, isReconnecting]);
}

let isAutoRotationOn: boolean | undefined;

const TURNS: Record<Turn, () => Promise<boolean>> = {
  upright: ScreenOrientation.lockPortrait,
  // A browser turns only a page that fills the screen by now.
  lying: () => fullscreen.enter().then(ScreenOrientation.forceLandscape),
  free: ScreenOrientation.allowLandscape,
};

/** An open player decides. Else the user's setting does, but some routes always stay upright, and some always turn. */
function chooseTurn(): Turn {
  const wish = turnWish.get();
  if (wish?.isInView()) return wish.turn;
  const screen = NavigationService.getCurrentScreen() ?? '';
  const mayTurn = isAutoRotationOn ? !screensOnlyPortrait.includes(screen) : screensBothOrientations.includes(screen);
  return mayTurn ? 'free' : 'upright';
}

export const applyOrientation = (): void => void TURNS[chooseTurn()]();

export function useOrientation(): void {
  const isEnabled = useAutoRotationCheck();

  useEffect(() => {
    isAutoRotationOn = isEnabled;
    applyOrientation();
  }, [isEnabled]);
  useEffect(() => turnWish.subscribe(applyOrientation), []);
}
