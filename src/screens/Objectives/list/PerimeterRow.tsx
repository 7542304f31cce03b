import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { redirectUserToPerimeter } from '@/modules/objectives/actions';
import type { ObjectiveRuleDetailItem } from '@/modules/objectives/cards';
import { getObjectiveDetailPerimeterLoadingFlagKey } from '@/modules/objectives/constants';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const PICTURE_SIZE = device.isTablet() ? 48 : 36;

/** Something that counts for a goal. All but other goals can be opened. */
export const PerimeterRow = memo(function PerimeterRow({ item }: { item: ObjectiveRuleDetailItem }) {
  const { id, title, perimeterTypeOriginal: type } = item;
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(getObjectiveDetailPerimeterLoadingFlagKey(Number(id), type));
  if (type === 'objective') return <Content {...item} />;
  return (
    <TRTouchableOpacity
      role="button"
      aria-busy={isLoading}
      onPress={() => dispatch(redirectUserToPerimeter(Number(id), type, title))}
      testID="objective-card-perimeter"
    >
      <Content {...item} />
      <TROverlayLoader show={isLoading} noOverlay />
    </TRTouchableOpacity>
  );
});

const Content = ({ id, title, perimeterType, imageUrl, completed }: ObjectiveRuleDetailItem) => (
  <View style={styles.row}>
    <TRImage
      source={{ uri: imageUrl ?? '' }}
      recyclingKey={String(id)}
      width={PICTURE_SIZE}
      height={PICTURE_SIZE}
      borderRadius={Spacing.BORDER_RADIUS}
      placeholderIconName="fa-solid fa-graduation-cap"
    />
    <View style={styles.texts}>
      <TRStyledText type="bold" numberOfLines={2}>
        {title}
      </TRStyledText>
      <TRStyledText type="s" color={defaultColors.grey.medium} numberOfLines={1}>
        {perimeterType}
      </TRStyledText>
    </View>
    {completed && (
      <View role="img" aria-label={t('completed')}>
        <TRIcon name="fa-solid fa-check" size={1.2 * Metrics.GRIDx2} color={defaultColors.contextual.quizGoodAnswer} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.CARD_PADDING },
  texts: { flex: 1 },
});
