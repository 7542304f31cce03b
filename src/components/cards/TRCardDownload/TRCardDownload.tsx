import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { CardFrame, type CardWidth } from '@/components/cards/CardFrame/CardFrame';
import { CoursePicture } from '@/components/cards/CoursePicture/CoursePicture';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { t } from '@/i18n/i18n';
import { Spacing } from '@/theme/Spacing';
import { type CardDownloadType, layouts } from './layouts';

interface TRCardDownloadProps extends CardWidth {
  title: string;
  /** Address of the picture. */
  imageUri?: string;
  /** How much of the course is on the device. */
  value: number;
  cardType: CardDownloadType;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A course of which something is on the device. */
export const TRCardDownload = memo(function TRCardDownload({
  title,
  imageUri,
  value,
  cardType,
  onPress,
  containerStyle,
  testID,
  ...width
}: TRCardDownloadProps) {
  const { arrangement, titleLines, titleHeight } = layouts[cardType];

  const picture = <CoursePicture arrangement={arrangement} uri={imageUri} />;
  const name = (
    <View style={[styles.title, { minHeight: titleHeight }]}>
      <TRStyledText type="title3" useDefaultLineHeight numberOfLines={titleLines}>
        {title}
      </TRStyledText>
    </View>
  );
  const count = (
    <View style={styles.count}>
      <TRIcon name="fa-solid fa-cloud-arrow-down" size={15} />
      <TRStyledText type="s" numberOfLines={1} fits style={styles.countText}>
        {t('downloads.steps_available_offline', { count: value })}
      </TRStyledText>
    </View>
  );

  const contents = {
    compact: (
      <View style={cardButtonStyles.content}>
        <View style={styles.row}>
          {picture}
          {name}
        </View>
        {count}
      </View>
    ),
    side: (
      <View style={[cardButtonStyles.content, styles.row]}>
        {picture}
        <View style={styles.column}>
          {name}
          {count}
        </View>
      </View>
    ),
    banner: (
      <>
        {picture}
        <View style={cardButtonStyles.content}>
          {name}
          {count}
        </View>
      </>
    ),
  };

  return (
    <CardFrame {...width} style={containerStyle}>
      <TRTouchableOpacity role="button" onPress={() => onPress?.()} style={styles.pressArea} testID={testID}>
        {contents[arrangement]}
      </TRTouchableOpacity>
    </CardFrame>
  );
});

const GAP = 16;

const styles = StyleSheet.create({
  // Whatever is drawn outside of the card is cut off, and that is where browsers show the focus.
  pressArea: { borderRadius: Spacing.BORDER_RADIUS, outlineOffset: -2 },
  row: { flexDirection: 'row', gap: GAP },
  column: { flex: 1 },
  title: { flexGrow: 1, flexShrink: 1 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: GAP },
  countText: { flexShrink: 1 },
});
