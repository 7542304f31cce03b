import { StyleSheet } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface HeaderButtonProps {
  label: string;
  icon: IconName;
  onPress: () => void;
  testID: string;
}

const HeaderButton = ({ label, icon, onPress, testID }: HeaderButtonProps) => (
  <TRTouchableOpacity role="button" aria-label={label} onPress={onPress} style={styles.button} testID={testID}>
    <TRIcon name={icon} size={20} color={defaultColors.grey.medium} />
  </TRTouchableOpacity>
);

/** It looks as the header of a talk does, which keeps its place beneath. */
export const SearchUsersHeader = ({ title }: { title: string }) => (
  <TRHeader
    title={title}
    isOnline
    headerLeft={
      <HeaderButton
        label={t('back')}
        icon={isRTLMode() ? 'fa-solid fa-chevron-right' : 'fa-solid fa-chevron-left'}
        onPress={NavigationService.goBack}
        testID="back-button"
      />
    }
    headerRight={
      <HeaderButton
        label={t('actions')}
        icon="fa-solid fa-ellipsis-vertical"
        onPress={doNothing}
        testID="users-search-actions"
      />
    }
  />
);

const styles = StyleSheet.create({ button: { marginHorizontal: Metrics.GRIDx4 } });
