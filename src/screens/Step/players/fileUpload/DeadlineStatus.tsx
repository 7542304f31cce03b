import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface DeadlineStatusProps {
  isOnTime: boolean;
  color?: string;
}

export const DeadlineStatus = ({ isOnTime, color = defaultColors.default.blue.secondary900 }: DeadlineStatusProps) => (
  <View style={styles.row}>
    <View style={[styles.dot, !isOnTime && styles.late]} />
    <TRStyledText type={device.isTablet() ? 'regular' : 's'} color={color}>
      {isOnTime ? t('step_file_upload.onTime') : t('step_file_upload.late')}
    </TRStyledText>
  </View>
);

const { success, warning } = defaultColors.toast;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: success },
  late: { backgroundColor: warning },
});
