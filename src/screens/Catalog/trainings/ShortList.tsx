import { useState } from 'react';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRCatalogTrainingListHorizontal } from '@/components/courses/TRCatalogTrainingListHorizontal/TRCatalogTrainingListHorizontal';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { HoldCard } from '../cardActions';
import { useListFlags } from '../listFlags';
import { openCourse } from './openCourse';
import type { Section } from './sections';

interface ShortListProps {
  section: Section;
  paddingHorizontal: number;
  onHold: HoldCard;
}

/** The first courses of one list, with the way to all of them. */
export function ShortList({ section, paddingHorizontal, onHold }: ShortListProps) {
  const { type, cardsSelector, testID } = section;
  const title = t(section.title);
  const isChosenByUse = type === 'userRecommendations';
  const [isExplaining, setExplaining] = useState(false);

  const showAll = () => {
    AnalyticsService.logEvent(EventName.CatalogSeeMoreClicked, { title });
    NavigationService.navigate('TrainingsList', { title, catalogSection: type });
  };
  const closeExplanation = () => setExplaining(false);

  return (
    <>
      <TRCatalogTrainingListHorizontal
        title={title}
        items={useSelector(cardsSelector)}
        isLoading={useListFlags(type).isLoading}
        onPress={openCourse}
        onLongPressTraining={onHold}
        onSeeMorePress={showAll}
        isRecommended={type === 'recommendedTrainings'}
        isUserRecommended={isChosenByUse}
        showInfo={isChosenByUse}
        onPressInfo={() => setExplaining(true)}
        testID={testID}
        paddingHorizontal={paddingHorizontal}
      />
      <Dialog show={isExplaining} title={title} onRequestClose={closeExplanation} removeFlex>
        <TRStyledText>{t('a_selection_just_for_you_based_on_your_learning')}</TRStyledText>
      </Dialog>
    </>
  );
}
