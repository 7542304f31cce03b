/*
 * Shows up to three figures of a course, each with an icon. The texts arrive ready-made;
 * configuration decides whether registrations and comments appear, while the duration is always
 * there. The kind of device picks one of two style sheets with the same names, so the markup is
 * shared.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIconInfo } from '@/components/cards/TRIconInfo/TRIconInfo';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface TRStatisticsProps {
  nbRegisteredText: string;
  durationText: string;
  nbCommentsText: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Read once as the module loads, so a later change to the configuration would not show.
 */
const { displayRegisteredUsersNumber, displayComments } = WhiteLabelConfig.modules.training;

/** Side by side on phones, one below the other in a box on tablets. */
export const TRStatistics = memo(function TRStatistics({
  nbRegisteredText,
  durationText,
  nbCommentsText,
  containerStyle,
}: TRStatisticsProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      {displayRegisteredUsersNumber && (
        <TRIconInfo iconName="fa-solid fa-user" text={nbRegisteredText} containerStyle={styles.item} />
      )}
      <TRIconInfo iconName="fa-solid fa-clock-five" text={durationText} containerStyle={styles.item} />
      {displayComments && (
        <TRIconInfo iconName="fa-solid fa-message-lines" text={nbCommentsText} containerStyle={styles.item} />
      )}
    </View>
  );
});

/**
 * Serves as both the least height of an item and the gap between items on tablets.
 */
const LINE = 32;

/**
 * On phones, three items at 30% take 90% of the row at most, which leaves 10% to spread around
 * them.
 */
const styles = device.isTablet()
  ? StyleSheet.create({
      box: {
        gap: LINE,
        padding: Spacing.PADDING,
        borderWidth: 1,
        borderColor: defaultColors.foundations.outlineCards,
        borderRadius: Spacing.BORDER_RADIUS,
      },
      item: { minHeight: LINE },
    })
  : StyleSheet.create({
      box: { flexDirection: 'row', justifyContent: 'space-around' },
      item: { maxWidth: '30%' },
    });
