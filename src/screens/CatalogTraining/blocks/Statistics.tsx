import { StyleSheet, View } from 'react-native';
import { TRIconInfo } from '@/components/cards/TRIconInfo/TRIconInfo';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { type FigureTexts, placeFigures } from './figures';

const isTablet = device.isTablet();

/** A figure whose text is longer than its place takes what it needs, and the last one goes to the next line. */
const wraps = !isTablet;

/** What there is to count about a course. */
export const Statistics = (texts: FigureTexts) => (
  <View style={styles.row} testID="catalog-training-figures">
    {placeFigures(texts, isTablet).map(({ kind, iconName, text, width, numberOfLines }) => (
      <TRIconInfo
        key={kind}
        iconName={iconName}
        text={text}
        numberOfLines={numberOfLines}
        containerStyle={[styles.figure, wraps && numberOfLines === 1 ? { minWidth: width } : { width }]}
      />
    ))}
  </View>
);

const styles = isTablet
  ? StyleSheet.create({
      row: {
        flexDirection: 'row',
        justifyContent: 'space-between',
        padding: Spacing.SMALLER_PADDING,
        borderWidth: 1,
        borderColor: defaultColors.foundations.outlineCards,
        borderRadius: Spacing.BORDER_RADIUS,
      },
      figure: { justifyContent: 'center', minHeight: 32 },
    })
  : StyleSheet.create({
      row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: Metrics.GRIDx3 },
      figure: { flexGrow: 1 },
    });
