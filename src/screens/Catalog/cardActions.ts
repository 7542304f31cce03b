import { useDispatch, useSelector } from 'react-redux';
import { t } from '@/i18n/i18n';
import { favoriteTraining, unfavoriteTraining } from '@/modules/catalog/actions';
import { isCatalogFavoriteActivatedSelector, isCatalogShareActivatedSelector } from '@/modules/catalog/selectors';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { useCustomization } from '@/modules/customization/selectors';
import { NavigationService } from '@/utils/navigation/NavigationService';

export type HoldCard = (trainingId: number, isFavorite: boolean) => void;

/** For the sheet of a course that the learner has held: what the company lets them do with it. */
export function useCardActions() {
  const dispatch = useDispatch();
  const canMark = useSelector(isCatalogFavoriteActivatedSelector);
  const canShare = useSelector(isCatalogShareActivatedSelector);
  const { communityActivated } = useCustomization();

  return ({ id: trainingId, isFavorite }: Pick<CatalogCardItem, 'id' | 'isFavorite'>) => {
    const favorite = {
      title: t(isFavorite ? 'remove_favorite' : 'favorite_training'),
      iconName: 'fa-solid fa-heart',
      onPress: () => dispatch((isFavorite ? unfavoriteTraining : favoriteTraining)({ trainingId })),
    } as const;
    const byEmail = {
      title: t('share_training_email'),
      iconName: communityActivated ? 'fa-solid fa-share-nodes' : 'fa-solid fa-comment-lines',
      onPress: () => NavigationService.navigate('CatalogShareTrainingByEmail', { trainingId }),
    } as const;
    const inCommunity = {
      title: t('share_training_community'),
      iconName: 'fa-solid fa-comment-lines',
      onPress: () => NavigationService.navigate('CatalogShareTrainingOnCommunity', { trainingId }),
    } as const;
    return [
      ...(canMark ? [favorite] : []),
      ...(canShare ? [byEmail] : []),
      ...(canShare && communityActivated ? [inCommunity] : []),
    ];
  };
}
