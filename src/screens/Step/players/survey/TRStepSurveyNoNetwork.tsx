import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { t } from '@/i18n/i18n';
import warning from '@/images/illu/learning/warning.svg';
import { useLocalFlag } from '@/modules/flags/selectors';
import { OUTBOX_SAVING_ERROR } from '@/modules/outbox/constants';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';

/** The answers go as soon as there is a network. Until then they are safe, unless the device has no room. */
export function TRStepSurveyNoNetwork({ canComment = false }: { canComment?: boolean }) {
  const isPortrait = !useIsLandscape();
  const isUnsaved = useLocalFlag(OUTBOX_SAVING_ERROR);
  return (
    <SummaryPage hasCommentButton={canComment && isPortrait} testID="answers-waiting">
      <TRHeading image={warning} title={t('offline_submit_title')} />
      <TRStyledText align="center">{t(isUnsaved ? 'write_on_storage_denied' : 'offline_submit_text')}</TRStyledText>
      <TRStyledText type="bold" align="center">
        {t('offline_submit_info_connect')}
      </TRStyledText>
    </SummaryPage>
  );
}
