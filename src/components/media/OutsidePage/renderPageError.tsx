import { StyleSheet } from 'react-native';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';

/** Covers a page that could not be loaded, and spares the reader why. */
export const renderPageError = () => (
  <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" style={styles.cover} />
);

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.foundations.white },
});
