import { StyleSheet, View } from 'react-native';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** A route whose screen the app does not have yet. */
export function PlainPage({ route }: { route: { name: string } }) {
  return (
    <View style={styles.page}>
      <TREmptyContentWithButton
        text={route.name}
        buttonText={t('back')}
        onPress={NavigationService.goBack}
        testID={`plain-page-${route.name}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
