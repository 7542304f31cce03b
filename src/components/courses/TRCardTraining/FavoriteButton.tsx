import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { t } from '@/i18n/i18n';
import { unfavoriteTraining } from '@/modules/catalog/actions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';
import { ICON_SIZE } from './metrics';

interface FavoriteButtonProps {
  trainingId: number;
  testID: string;
}

/** Takes the course out of the favourites. */
export function FavoriteButton({ trainingId, testID }: FavoriteButtonProps) {
  const dispatch = useDispatch();
  const remove = () => {
    // The heart goes at once, and the card lies beneath it.
    ignoreSecondPress();
    dispatch(unfavoriteTraining({ trainingId }));
  };
  return (
    <View style={styles.room}>
      <TRTouchableOpacity
        role="button"
        aria-label={t('remove_favorite')}
        onPress={remove}
        style={styles.heart}
        testID={testID}
      >
        <TRIcon name="fa-solid fa-heart" size={ICON_SIZE} color={defaultColors.pills.finished} />
      </TRTouchableOpacity>
    </View>
  );
}

const ROOM = Metrics.HIT_SLOP.top;

const styles = StyleSheet.create({
  // As high as the texts beside it.
  heart: { justifyContent: 'center', height: fontsScales.s.lineHeight },
  // A press beside the heart would otherwise belong to the card, whose button lies beneath.
  room: { margin: -ROOM, marginStart: 'auto', padding: ROOM },
});
