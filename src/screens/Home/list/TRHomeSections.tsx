/*
 * Draws the card sections below each other, each inside a `HomeZone` that can make it a step of
 * the tour, with the downloads before or after them. The caller decides by flags which sections
 * exist; one that is not shown is not mounted at all, and so never reports its place to the tour.
 */
import type { HomeListContent } from '../selectors';
import { HomeDownloadsSection } from '../strips/HomeDownloadsSection';
import { HomeObjectivesSection } from '../strips/HomeObjectivesSection';
import { HomeTrainingPathsSection } from '../strips/HomeTrainingPathsSection';
import { HomeTrainingsSection } from '../strips/HomeTrainingsSection';
import { HomeUpcomingSessionsSection } from '../strips/HomeUpcomingSessionsSection';
import { type HomeTourProps, HomeZone } from './HomeZone';
import { HOME_SECTIONS_ORDER } from './sections';

interface TRHomeSectionsProps
  extends Pick<HomeListContent, 'hasUpcomingSessions' | 'hasTrainings' | 'hasTrainingPaths' | 'hasOngoingObjectives'> {
  isConnected: boolean;
  /** The news stand before the sections, or will. */
  showNews: boolean;
  tour: HomeTourProps;
}

const { UP_COMING_SESSIONS, TRAININGS, TRAINING_PATHS, ON_GOING_OBJECTIVES } = HOME_SECTIONS_ORDER;

/** The sections with cards. Without a network, what is on the device comes first. */
export function TRHomeSections({ isConnected, showNews, tour, ...has }: TRHomeSectionsProps) {
  // The order here is the order on the page. It follows the zone numbers, 1 to 4, so that the tour
  // walks downwards. Without trainings, 1, 3 and 4 remain and keep their keys.
  const sections = [
    { section: UP_COMING_SESSIONS, isShown: has.hasUpcomingSessions, Section: HomeUpcomingSessionsSection },
    { section: TRAININGS, isShown: has.hasTrainings, Section: HomeTrainingsSection },
    { section: TRAINING_PATHS, isShown: has.hasTrainingPaths, Section: HomeTrainingPathsSection },
    { section: ON_GOING_OBJECTIVES, isShown: has.hasOngoingObjectives, Section: HomeObjectivesSection },
  ];
  // Exactly one of the two downloads is there. When the connection changes, it is mounted anew in
  // its other place, while the keyed sections stay mounted.
  return (
    <>
      {!isConnected && <HomeDownloadsSection newsActivated={showNews} />}
      {sections.map(
        ({ section, isShown, Section }) =>
          isShown && (
            <HomeZone key={section} section={section} {...tour}>
              <Section newsActivated={showNews} />
            </HomeZone>
          ),
      )}
      {isConnected && <HomeDownloadsSection newsActivated={showNews} />}
    </>
  );
}
