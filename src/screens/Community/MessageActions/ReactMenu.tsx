import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useRowPadding } from '@/components/overlays/TRBottomSheetBox/paddings';
import { allReactionsSelector } from '@/modules/community/messageSelectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

/** About so many fill the width of a tablet. */
const NB_ON_TABLET = 6;

/** What one can react with. */
export function ReactMenu({ onChoose }: { onChoose: (reactionId: number) => void }) {
  const reactions = useSelector(allReactionsSelector);
  const paddingHorizontal = useRowPadding();
  const { width } = useWindowDimensions();
  return (
    <View style={styles.row}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.reactions, { paddingHorizontal }]}
      >
        {reactions.map(({ id, emoji }) => (
          <TRTouchableOpacity
            key={id}
            role="button"
            onPress={() => onChoose(id)}
            style={isTablet && { width: width / NB_ON_TABLET - paddingHorizontal / 2 }}
            testID="react-menu-reaction"
          >
            <TRStyledText type="bigEmoji">{emoji}</TRStyledText>
          </TRTouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flex: 1,
    height: (isTablet ? 50 : 40) + Spacing.VERTICAL_PADDING,
    borderBottomWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
  },
  reactions: { gap: isTablet ? 0 : Spacing.VERTICAL_PADDING },
});
