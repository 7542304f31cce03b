import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';

/** In percent of the track. */
export const SEPARATOR_33 = 33.33;
export const SEPARATOR_66 = 66.66;

interface TRProgressBarProps {
  /** Percent. */
  progress?: number;
  /** Of the track. */
  backgroundColor?: string;
  height?: number;
  rounded?: boolean;
  /** By default the company's colours. */
  customBarColor?: string;
  displaySeparators?: boolean;
}

const { foundations, domoscio } = defaultColors;

/** As wide as its parent. */
export function TRProgressBar({
  progress = 50,
  backgroundColor = defaultColors.default.blue[50],
  height = 5,
  rounded = false,
  customBarColor,
  displaySeparators = false,
}: TRProgressBarProps) {
  const { primary, primaryLight, useGradient } = useCustomizationColors();
  const ends = { height, borderRadius: rounded ? height / 2 : 0 };
  const width = `${progress}%` as const;
  return (
    <View style={[ends, { backgroundColor }]}>
      {useGradient && !customBarColor ? (
        <LinearGradient colors={[primary, primaryLight]} start={LEFT} end={RIGHT} style={[ends, { width }]} />
      ) : (
        <View style={[ends, { width, backgroundColor: customBarColor ?? primary }]} />
      )}
      {displaySeparators &&
        [SEPARATOR_33, SEPARATOR_66].map((place) => (
          <View
            key={place}
            style={[
              styles.separator,
              {
                start: `${place}%`,
                backgroundColor: progress > place ? foundations.white : domoscio.text.captionsGrey,
              },
            ]}
          />
        ))}
    </View>
  );
}

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

const styles = StyleSheet.create({ separator: { position: 'absolute', width: 1, height: '100%' } });
