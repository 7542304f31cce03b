import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';
import { SelectionCheckbox } from './SelectionCheckbox';

interface Link {
  text: string;
  iconName: IconName;
  onPress: () => void;
  testID: string;
}

interface ListHeaderProps {
  isSelecting: boolean;
  isAllSelected: boolean;
  onToggleAll: () => void;
  onToggleMode: () => void;
  /** Leads to where more can be found, as long as there is a network. */
  link: Link;
  /** Leaves the place of the link free, and that of the box for all. */
  isBusy?: boolean;
  checkboxSize?: number;
  testIDs: { all: string; mode: string };
}

function MoreLink({ text, iconName, onPress, testID }: Link) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity role="link" onPress={onPress} style={styles.link} testID={testID}>
      <TRIcon name={iconName} size={15} color={primary} />
      <TRStyledText type="sBold" color={primary} numberOfLines={2} style={styles.shrinking}>
        {toCapitals(text)}
      </TRStyledText>
    </TRTouchableOpacity>
  );
}

/** Above what is on the device, which can be selected here. */
export function ListHeader({
  isSelecting,
  isAllSelected,
  onToggleAll,
  onToggleMode,
  link,
  isBusy = false,
  checkboxSize,
  testIDs,
}: ListHeaderProps) {
  const isConnected = useIsConnected();
  const pressMode = () => {
    // Its opposite takes the button's place.
    ignoreSecondPress(LATE_SECOND_PRESS);
    onToggleMode();
  };
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        {isSelecting && !isBusy && (
          <SelectionCheckbox
            label={toCapitals(t('select_all'))}
            selected={isAllSelected}
            onPress={onToggleAll}
            size={checkboxSize}
            textType="sBold"
            containerStyle={styles.centred}
            testID={testIDs.all}
          />
        )}
        {!isSelecting && !isBusy && isConnected && <MoreLink {...link} />}
      </View>
      <TRButton
        text={isSelecting ? t('cancel') : t('edit')}
        iconName={isSelecting ? undefined : 'fa-solid fa-pen-to-square'}
        iconSize={15}
        buttonTextProps={SMALL_TEXT}
        onPress={pressMode}
        testID={testIDs.mode}
      />
    </View>
  );
}

const SMALL_TEXT = { type: 'sBold' } as const;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.NORMAL_PADDING,
    marginBottom: Spacing.NORMAL_PADDING,
  },
  start: { flex: 1 },
  link: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING, alignSelf: 'flex-start' },
  shrinking: { flexShrink: 1 },
  centred: { alignItems: 'center' },
});
