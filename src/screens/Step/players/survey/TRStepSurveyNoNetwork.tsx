import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { t } from '@/i18n/i18n';
import warning from '@/images/illu/learning/warning.svg';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';

/** The answers are safe, and go as soon as there is a network. */
export function TRStepSurveyNoNetwork({ canComment = false }: { canComment?: boolean }) {
  const isPortrait = !useIsLandscape();
  return (
    <SummaryPage hasCommentButton={canComment && isPortrait} testID="answers-waiting">
      <TRHeading image={warning} title={t('offline_submit_title')} />
      <TRStyledText align="center">{t('offline_submit_text')}</TRStyledText>
      <TRStyledText type="bold" align="center">
        {t('offline_submit_info_connect')}
      </TRStyledText>
    </SummaryPage>
  );
}
