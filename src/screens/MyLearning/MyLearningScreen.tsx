import { useEffect } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Spacing } from '@/theme/Spacing';
import { cardsSelector, type MyLearningCard } from './cards';
import { HubCard } from './HubCard';

const isTablet = device.isTablet();

/** The tab has a dot until the user has seen both. */
const PAGES = [GENERAL_TARGETS.MY_LEARNING_PAGE, GENERAL_TARGETS.MY_DOWNLOADS_LEARNING_PAGE];

const getKey = ({ title }: MyLearningCard) => title;
const renderCard = ({ item }: { item: MyLearningCard }) => <HubCard card={item} />;

function useSideMargin(): number {
  const isLandscape = useIsLandscape();
  if (!isTablet) return Spacing.PADDING;
  return isLandscape ? 65 : 41;
}

/** Where a learner chooses among courses, paths, boost and downloads. */
export function MyLearningScreen() {
  const dispatch = useDispatch();
  const cards = useSelector(cardsSelector, shallowEqual);
  const isConnected = useIsConnected();
  const paddingHorizontal = useSideMargin();

  useEffect(() => {
    // What was viewed before is not sent again.
    for (const page of PAGES) dispatch(updateActionsHistory(page, ACTION_VIEWED, MODEL_GENERAL, page));
  }, [dispatch]);

  return (
    <>
      <TRHeader title={t('my_learning')} />
      <TRFlatList
        data={cards}
        renderItem={renderCard}
        keyExtractor={getKey}
        showsVerticalScrollIndicator={false}
        withBottomSpace={isConnected}
        paddingHorizontal={paddingHorizontal}
        paddingVertical={Spacing.PADDING}
      />
    </>
  );
}
