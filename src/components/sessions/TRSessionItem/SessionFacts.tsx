import { StyleSheet, View } from 'react-native';
import { TRSessionItemInfo } from '@/components/sessions/TRSessionItemInfo/TRSessionItemInfo';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { SessionView } from '@/modules/sessions/types';
import { copyText } from '@/platform/clipboard';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { getErrorMessage } from '@/utils/errors';

interface SessionFactsProps {
  session: SessionView;
  openDescription: (html: string) => void;
}

const LINK_COLOR = defaultColors.foundations.miscellaneous.clickableMention;

/** Some write the address of a page with a plan. */
function openPlace(address: string): void {
  if (LinkingService.isWebUrl(address)) void LinkingService.openUrl(address);
  else void LinkingService.openMap(address);
}

async function copy(link: string): Promise<void> {
  try {
    await copyText(link);
    ToastsService.showSuccess('Copied to clipboard');
  } catch (error) {
    ToastsService.showError(`Error copying to clipboard: ${getErrorMessage(error)}`);
  }
}

/** Where it is, who leads it, and whatever else there is to know. */
export function SessionFacts({ session, openDescription }: SessionFactsProps) {
  const { primary } = useCustomizationColors();
  const { sessionLocation1, sessionLocation2, sessionAddress, meetingUrl, sessionLanguage, sessionDescription } =
    session;
  return (
    <>
      {sessionLocation1 && (
        <TRSessionItemInfo
          iconName="fa-solid fa-location-dot"
          content={sessionLocation1}
          subtitle={sessionLocation2}
          contentColor={LINK_COLOR}
          onPress={sessionAddress ? () => openPlace(sessionAddress) : undefined}
          testID="session-item-location"
        />
      )}
      {meetingUrl !== '' && (
        <TRSessionItemInfo
          iconName="fa-solid fa-video"
          content={meetingUrl}
          numberOfLines={1}
          contentColor={LINK_COLOR}
          onPress={() => LinkingService.openUrl(meetingUrl)}
          onLongPress={() => copy(meetingUrl)}
          testID="session-item-meeting"
        />
      )}
      <TRSessionItemInfo
        iconName="fa-solid fa-user"
        content={session.moderators || '-'}
        testID={`session-item-${session.sessionId}-moderators`}
      />
      <TRSessionItemInfo
        iconName="fa-solid fa-users"
        content={[session.nbSessionsubscription, session.sessionSeats].join('/')}
      />
      <View style={styles.halves}>
        <TRSessionItemInfo
          iconName="fa-solid fa-clock-five"
          content={session.sessionDuration}
          containerStyle={styles.half}
        />
        {sessionLanguage ? (
          <TRSessionItemInfo
            iconName="fa-solid fa-globe"
            content={t(`languages.${sessionLanguage}`, { defaultValue: sessionLanguage })}
            containerStyle={styles.half}
          />
        ) : null}
      </View>
      {sessionDescription ? (
        <TRSessionItemInfo
          iconName="fa-solid fa-message-lines"
          content={t('description')}
          onPress={() => openDescription(sessionDescription)}
        />
      ) : null}
      {session.moduleDocuments?.map(({ documentName, url }) => (
        <TRSessionItemInfo
          key={url}
          iconName="fa-solid fa-down-to-bracket"
          iconColor={primary}
          content={documentName}
          contentColor={primary}
          onPress={() => LinkingService.openUrl(url)}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  halves: { flexDirection: 'row', gap: Metrics.GRIDx2 },
  half: { flex: 1 },
});
