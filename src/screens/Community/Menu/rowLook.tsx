import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRNotificationNumber } from '@/components/status/TRNotificationNumber/TRNotificationNumber';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

// What the rows of the menu have in common.

export const ICON_SIZE = 14;
export const BULLET_SIZE = 22;
const BULLET_ICON_SIZE = 20;
const MUTE_ICON_SIZE = 16;

/** Of a row whose title takes one line. */
export const ROW_HEIGHT = 44;

/** Boards stand below the titles of their sections, talks below those of their boards. */
export const BOARD_INDENT = ICON_SIZE + Metrics.GRIDx2;
export const TALK_INDENT = BOARD_INDENT + BULLET_SIZE + Metrics.GRIDx2;

/** Stands before the title of a row that has no picture. */
export function Bullet({ name }: { name: IconName }) {
  const { primary } = useCustomizationColors();
  return (
    <View style={styles.bullet}>
      <TRIcon name={name} size={BULLET_ICON_SIZE} color={primary} />
    </View>
  );
}

interface RowTitleProps {
  title: string;
  isFocused: boolean;
  numberOfLines?: number;
}

export const RowTitle = ({ title, isFocused, numberOfLines }: RowTitleProps) => (
  <TRStyledText
    type={isFocused ? 'bold' : 'semiBold'}
    color={isFocused ? 'primary' : undefined}
    numberOfLines={numberOfLines}
    style={rowStyles.title}
  >
    {title}
  </TRStyledText>
);

export const MutedMark = ({ label }: { label: string }) => (
  <View role="img" aria-label={label}>
    <TRIcon name="fa-solid fa-volume-xmark" size={MUTE_ICON_SIZE} color={defaultColors.grey.medium} />
  </View>
);

export const UnreadNumber = ({ number }: { number?: number }) => <TRNotificationNumber number={number} maxNumber={9} />;

const styles = StyleSheet.create({ bullet: { width: BULLET_SIZE, alignItems: 'center' } });

export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    minHeight: ROW_HEIGHT,
    paddingVertical: Metrics.GRIDx1,
  },
  title: { flex: 1 },
});
