import { StyleSheet, View, type ViewProps } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';

export interface PillLook {
  fill: string;
  /** Of text and mark. */
  color: string;
  borderColor: string;
  mark?: IconName;
}

const { contextual, foundations, default: shades } = defaultColors;
const { secondary900 } = shades.blue;

const fillWith = (color: string, mark?: IconName): PillLook => ({
  fill: color,
  color: foundations.white,
  borderColor: color,
  mark,
});

export const RIGHT = fillWith(contextual.quizGoodAnswer, 'fa-solid fa-check');
export const WRONG = fillWith(contextual.quizBadAnswer, 'fa-solid fa-xmark-large');
export const DARK = fillWith(secondary900);

interface AnswerPillProps extends ViewProps {
  html: string;
  look: PillLook;
  isMarked?: boolean;
}

/** A word in the line of a text. */
export const AnswerPill = ({ html, look, isMarked = false, style, ...props }: AnswerPillProps) => (
  <View {...props} style={[styles.pill, { backgroundColor: look.fill, borderColor: look.borderColor }, style]}>
    {isMarked && look.mark && <TRIcon name={look.mark} size={15} color={look.color} />}
    <View style={styles.text}>
      <TRHtmlRenderer
        html={html}
        baseFontStyle={{ fontSize: fontsScales.m.fontSize, color: look.color }}
        useBaseFontTextBold
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx1,
    maxWidth: '100%',
    paddingHorizontal: Metrics.GRIDx3,
    paddingVertical: Metrics.GRIDx1,
    borderWidth: 2,
    borderRadius: Metrics.GRIDx8,
  },
  text: { flexShrink: 1 },
});
