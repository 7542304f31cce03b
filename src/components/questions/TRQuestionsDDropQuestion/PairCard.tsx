import { useContext } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import type { PairItem } from '@/modules/questions/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { FindPicture } from './findPicture';

export interface PairCardProps {
  item: PairItem;
  borderWidth?: number;
  borderColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** What a screen reader says. A card with a picture alone is known by its number in the column. */
export function nameCard(item: PairItem, column: PairItem[]): string {
  const text = HtmlHelper.stripHtmlTags(item.text).trim();
  if (text) return text;
  const place = column.findIndex(({ img }) => img === item.img);
  return place < 0 ? t('image') : `${t('image')} ${place + 1}`;
}

/** A square, which only a long text makes higher. */
export function PairCard({
  item: { img, text },
  borderWidth = 1,
  borderColor = defaultColors.foundations.outlineCards,
  style,
}: PairCardProps) {
  const { bold } = useFontStyles();
  const findPicture = useContext(FindPicture);
  return (
    <View style={[styles.card, { borderWidth, borderColor, padding: Metrics.GRIDx1 - borderWidth }, style]}>
      <View style={styles.height} />
      <View style={styles.content}>
        {img ? <TRImage source={{ uri: findPicture(img) }} resizeMode="contain" style={styles.picture} /> : null}
        {text ? (
          <Text allowFontScaling={false} style={[styles.text, bold]}>
            {HtmlHelper.stripHtmlTags(text)}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', backgroundColor: defaultColors.foundations.white },
  // Shares of a padding are always shares of the width.
  height: { paddingTop: '100%' },
  content: { flex: 1, justifyContent: 'center', gap: Metrics.GRIDx1 },
  picture: { flexGrow: 1, minHeight: Metrics.GRIDx8 },
  text: { fontSize: 10, textAlign: 'center', color: defaultColors.default.blue.secondary900 },
});
