import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { useLocalFlag } from '@/modules/flags/selectors';
import { shareTrainingOnCommunity } from '@/modules/trainingBoards/actions';
import { getTrainingBoardFlagKey, getTranslationForBoardType } from '@/modules/trainingBoards/constants';
import type { TrainingBoardItem } from '@/modules/trainingBoards/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { useValue } from '@/utils/value';
import type { PendingShares } from './pendingShares';
import { TRShareButton } from './TRShareButton';

interface TRCommunityItemShareProps {
  trainingId: number;
  message: string;
  target: TrainingBoardItem;
  shares: PendingShares;
}

const PICTURE_SIZE = Metrics.GRIDx8;

/** A board, a talk or somebody to share the course with. */
export const TRCommunityItemShare = memo(function TRCommunityItemShare({
  trainingId,
  message,
  target: { id, name, type, imageUrl },
  shares,
}: TRCommunityItemShareProps) {
  const dispatch = useDispatch();
  const hasShare = useLocalFlag(getTrainingBoardFlagKey('TRAINING_SHARED', type, trainingId, id));
  const isSharing = useLocalFlag(getTrainingBoardFlagKey('TRAINING_SHARING', type, trainingId, id));
  const key = `${type}.${id}`;
  const isPending = useValue(shares.pending).has(key);
  const kind = getTranslationForBoardType(type);

  return (
    <View style={styles.row} testID={`community_item_share_${id}`}>
      {type === 'user' ? (
        <TRAvatar width={PICTURE_SIZE} imageUrl={imageUrl ?? ''} />
      ) : (
        <TRImage
          source={{ uri: imageUrl ?? '' }}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
          borderRadius={Spacing.BORDER_RADIUS}
          placeholderIconName="fa-solid fa-graduation-cap"
        />
      )}
      <View style={styles.texts}>
        <TRStyledText type="bold" useDefaultLineHeight>
          {name}
        </TRStyledText>
        {kind !== '' && (
          <TRStyledText type="s" color={defaultColors.grey.medium} useDefaultLineHeight>
            {kind}
          </TRStyledText>
        )}
      </View>
      <View aria-live="polite" testID="catalog_share_training_on_community_button_share">
        <TRShareButton
          target={name}
          hasShare={hasShare}
          isSharing={isSharing}
          isPending={isPending}
          onShare={() => shares.start(key, () => dispatch(shareTrainingOnCommunity(trainingId, type, id, message)))}
          onCancel={() => shares.cancel(key)}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.GRIDx2 },
  texts: { flex: 1 },
});
