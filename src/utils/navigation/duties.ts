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
import {
  ScreenOrientation,
  screensBothOrientations,
  screensOnlyPortrait,
} from '@/platform/orientation/ScreenOrientation';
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

/** The user's setting decides, but some routes always stay upright, and some always turn. */
export function applyOrientation(): void {
  const screen = NavigationService.getCurrentScreen() ?? '';
  const mayTurn = isAutoRotationOn ? !screensOnlyPortrait.includes(screen) : screensBothOrientations.includes(screen);
  void (mayTurn ? ScreenOrientation.allowLandscape() : ScreenOrientation.lockPortrait());
}

export function useOrientation(): void {
  const isEnabled = useAutoRotationCheck();

  useEffect(() => {
    isAutoRotationOn = isEnabled;
    applyOrientation();
  }, [isEnabled]);
}
