/*
 * Lists the learning paths that hold courses to boost, under a heading with their number, in one
 * or two columns. Pressing a card opens the page where a course of that path is chosen and logs
 * the press. The tour's zone is handed to every card's wrapper, but only the first one can be
 * active.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import type { BoostPath } from '@/modules/boost/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { CardColumns } from '../cards/CardColumns';
import { TRBoostCardItem } from '../cards/TRBoostCardItem';
import { COLUMNS, useColumnWidth } from '../cards/useColumnWidth';
import { SectionHeading } from '../SectionHeading';

interface TRLearningPathsToBoostProps {
  learningPaths: readonly BoostPath[];
  /**
   * Shown in the heading. It comes separately from the list and is not worked out from its length.
   */
  learningPathsCount: number;
  /** Around the first of them. */
  tourZone: TRTourGuideZoneProps;
}

/**
 * Translates the path's fields into the names the next page's route expects: pathId becomes id,
 * imgUrl becomes image and idtrainings becomes trainingsId.
 */
function openPath({ pathId, imgUrl, title, idtrainings }: BoostPath): void {
  NavigationService.navigate('BoostLearningPathChoseTraining', {
    id: pathId,
    image: imgUrl,
    title,
    trainingsId: idtrainings,
  });
  // Logged after the navigation call, with the path's id alone.
  AnalyticsService.logEvent('BoostLearningpathClicked', { pathId });
}

/** Paths with courses that can be boosted. The learner can fold them. */
export const TRLearningPathsToBoost = memo(function TRLearningPathsToBoost({
  learningPaths,
  learningPathsCount,
  tourZone,
}: TRLearningPathsToBoostProps) {
  // Undefined with a single column. The wrapper then takes styles.whole, so the card fills the row
  // instead of shrinking to its content.
  const width = useColumnWidth();
  // The zone is part of each wrapper's key, so a change of zone mounts the wrappers anew rather
  // than updating them. The index keeps keys distinct if a pathId occurs twice: path 7 at places 0
  // and 3 gives "7 0 …" and "7 3 …".
  return (
    <TRCollapsibleItem
      heading={<SectionHeading text={t('learning_paths_to_boost', { learningPaths: learningPathsCount })} />}
      collapsible={false}
      collapsedIcon="fa-solid fa-chevron-up"
      alwaysShowCollapsedIcon
      onToggle={doNothing}
      containerStyle={styles.section}
      titleContainerStyle={styles.heading}
      testID="boost_learning_path_list"
    >
      <CardColumns>
        {learningPaths.map((path, index) => (
          <TRTourGuideZone
            // biome-ignore lint/suspicious/noArrayIndexKey: the platform may name a path twice
            key={`${path.pathId} ${index} ${tourZone.zone}`}
            {...tourZone}
            active={tourZone.active && index === 0}
            style={width ? { width } : styles.whole}
          >
            <TRBoostCardItem
              title={path.title}
              imageUrl={path.imgUrl}
              icon="fa-solid fa-book"
              isTraining={false}
              valueToReview={path.trainingsToReview}
              haveMinHeight={COLUMNS > 1}
              onPress={() => openPath(path)}
              testID="boost_learning_path_item"
            />
          </TRTourGuideZone>
        ))}
      </CardColumns>
    </TRCollapsibleItem>
  );
});

/**
 * The width is given to the zone's wrapper, not to the card, because the wrapper is what
 * CardColumns lays out.
 */
const styles = StyleSheet.create({
  section: { marginBottom: Spacing.BIGGER_PADDING },
  heading: { marginBottom: Spacing.SMALLER_PADDING },
  whole: { width: '100%' },
});
