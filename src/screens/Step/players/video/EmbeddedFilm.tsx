import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { t } from '@/i18n/i18n';
import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { defaultColors } from '@/theme/colors';

interface EmbeddedFilmProps {
  address: string;
  onError: (text: string) => void;
}

/** The page of another site. It tells nothing of what it plays. */
export function EmbeddedFilm({ address, onError }: EmbeddedFilmProps) {
  const frontUrl = useSelector(frontUrlSelector);
  return (
    <TRWebView
      source={{ uri: address, headers: { referer: frontUrl } }}
      bounces={false}
      containerStyle={styles.page}
      onError={({ nativeEvent: { code } }) => onError(code ? `Error code: ${code}` : t('something_went_wrong'))}
      renderLoading={() => <TRLoader cover color={defaultColors.foundations.white} />}
      style={styles.page}
      testID="video_step_screen_webview"
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.black } });
