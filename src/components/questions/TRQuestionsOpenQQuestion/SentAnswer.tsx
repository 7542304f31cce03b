import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import type { OpenAnswer } from '@/modules/questions/selectors/openQuestion';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRFileUpload } from '../TRFileUpload/TRFileUpload';

/** What the learner has handed in, which nobody can change any more. */
export const SentAnswer = ({ answer: { text, video, audio, file } }: { answer: OpenAnswer }) => (
  <>
    {text ? (
      <TRStyledText color={defaultColors.default.blue.secondary900} testID="open-question-sent">
        {text}
      </TRStyledText>
    ) : null}
    {video && (
      <TRFileUpload
        icon="fa-solid fa-video"
        value={t('video_answer')}
        onPress={() => NavigationService.navigate('VideoAttachment', { url: video })}
        testID="sent-video"
      />
    )}
    {audio && (
      <TRFileUpload
        icon="fa-solid fa-video"
        value={t('video_answer')}
        onPress={() => NavigationService.navigate('AudioAttachment', { url: audio })}
        testID="sent-audio"
      />
    )}
    {file && (
      <TRFileUpload
        icon="fa-solid fa-file-zipper"
        value={t('attached_document')}
        onPress={() => void LinkingService.openUrl(file)}
        testID="sent-document"
      />
    )}
  </>
);
