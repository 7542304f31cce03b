import { useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useIsLow } from '@/components/hooks/useIsLow';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { getCurrentUserCookiesPreferences, updateUserCookiePreferences } from '@/modules/profile/actions';
import type { CookieCategory } from '@/modules/profile/cookies';
import { EVENTS } from '@/services/EventBus';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { ChoicesFooter, ChoicesHeader } from './ChoicesFrame';
import { ChoicesList } from './ChoicesList';
import { switchAll, toPreferences } from './choices';
import { Notice, NoticeButtons } from './Notice';
import { useIsWide } from './useIsWide';

interface UserConsentModalProps {
  show: boolean;
  onDismiss: () => void;
  /** With the choices that are known. */
  cookiesList: CookieCategory[];
  shouldFetchServerCookies?: boolean;
  isLoadingServerCookies: boolean;
  isUpdatingUserPreferences: boolean;
  /** Whom the company has named for questions. */
  dpoEmail: string | null;
}

/** The switches as the user has left them, until other choices are known. */
function useChoices(cookiesList: CookieCategory[]) {
  const [choices, setChoices] = useState(cookiesList);
  const [followed, setFollowed] = useState(cookiesList);
  if (cookiesList !== followed) {
    setFollowed(cookiesList);
    setChoices(cookiesList);
  }
  return [choices, setChoices] as const;
}

/** A short notice, and the list of all cookies with their switches. */
export function UserConsentModal({
  show,
  onDismiss,
  cookiesList,
  shouldFetchServerCookies = false,
  isLoadingServerCookies,
  isUpdatingUserPreferences,
  dpoEmail,
}: UserConsentModalProps) {
  const dispatch = useDispatch();
  const [choices, setChoices] = useChoices(cookiesList);
  const [isChoosing, setChoosing] = useState(shouldFetchServerCookies);
  const scrollView = useRef<ScrollView>(null);
  const dialogStyle = { maxHeight: useMaxHeight() };
  const isLow = useIsLow();

  // Before anything is painted: what is held would flash.
  useLayoutEffect(() => {
    if (show && shouldFetchServerCookies) dispatch(getCurrentUserCookiesPreferences());
  }, [show, shouldFetchServerCookies, dispatch]);

  useAppEvent(EVENTS.CLOSE_ANALYTICS_MODAL, () => onDismiss());

  const send = (answer: CookieCategory[]) => void dispatch(updateUserCookiePreferences(toPreferences(answer)));

  const frame = {
    show,
    onRequestClose: onDismiss,
    hasTitle: false,
    removeFlex: true,
    dialogStyle,
    // In all of them: a browser's scroll view takes no reference later on.
    scrollViewRef: scrollView,
  };
  if (isLoadingServerCookies) {
    return (
      <Dialog {...frame} title={t('manage_cookies')}>
        <TRLoader />
      </Dialog>
    );
  }
  if (!isChoosing) {
    return (
      <Dialog
        {...frame}
        title={t('our_mobile_app_uses_cookies')}
        FooterComponent={
          <NoticeButtons
            isSending={isUpdatingUserPreferences}
            onAccept={() => send(switchAll(choices, true))}
            onManage={() => setChoosing(true)}
          />
        }
        testID="user-consent-notice"
      >
        <Notice />
      </Dialog>
    );
  }
  const footer = (
    <ChoicesFooter dpoEmail={dpoEmail} isSending={isUpdatingUserPreferences} onValidate={() => send(choices)} />
  );
  return (
    <Dialog
      {...frame}
      title={t('manage_cookies')}
      HeaderComponent={
        <ChoicesHeader
          {...(shouldFetchServerCookies ? { onClose: onDismiss } : { onBack: () => setChoosing(false) })}
        />
      }
      FooterComponent={!isLow && footer}
      headerContainerStyle={styles.header}
      withScrollViewVerticalScrollIndicator
      testID="user-consent-choices"
    >
      <ChoicesList
        choices={choices}
        // What is on its way can no longer be changed.
        onChange={isUpdatingUserPreferences ? doNothing : setChoices}
        onEndExpanded={(y) => scrollView.current?.scrollTo({ y, animated: true })}
      />
      {isLow && <View style={styles.footer}>{footer}</View>}
    </Dialog>
  );
}

/** Leaves some of the app in view. */
function useMaxHeight(): number {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return height - top - (useIsWide() ? 1 : 4) * Spacing.VERTICAL_PADDING;
}

const styles = StyleSheet.create({ header: { paddingBottom: 0 }, footer: { paddingTop: Spacing.NORMAL_PADDING } });
