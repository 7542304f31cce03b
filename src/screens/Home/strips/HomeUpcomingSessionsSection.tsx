/*
 * Gives HomeSection what is particular to upcoming classroom sessions. A small adapter turns the
 * strip's item into the session that the shared card expects, with one card type for phones and
 * tablets. Presses navigate first and log their event afterwards.
 */
import { CardSessionTypes } from '@/components/sessions/TRClassroomSessionCard/layouts';
import { TRClassroomSessionCard } from '@/components/sessions/TRClassroomSessionCard/TRClassroomSessionCard';
import { TRClassroomSessionCardLoader } from '@/components/sessions/TRClassroomSessionCard/TRClassroomSessionCardLoader';
import { upcomingSessionsGenerator } from '@/modules/dashboard/selectors';
import type { UpcomingSessionCardView } from '@/modules/dashboard/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { isAwaitedSelectors } from '../selectors';
import { HomeSection, type SectionParts, type SectionProps } from './HomeSection';
import type { StripCardProps } from './HomeStrip';

const Card = ({ item, ...props }: StripCardProps<UpcomingSessionCardView>) => (
  <TRClassroomSessionCard
    {...props}
    session={item}
    cardType={CardSessionTypes.CARD_TRAINING_UPCOMING_SESSIONS_DASHBOARD}
  />
);

const PARTS: SectionParts<UpcomingSessionCardView> = {
  title: 'upcoming_classroom_sessions',
  itemsSelector: upcomingSessionsGenerator(),
  isAwaitedSelector: isAwaitedSelectors.upcomingSessions,
  Card,
  Placeholder: TRClassroomSessionCardLoader,
  // The module's title goes along, not the training's: a session with the module 'Theory' in the
  // training 'Lifts' opens, and is logged, as 'Theory'. The id is a number here, though the tests
  // store it as the string '9'.
  onPressItem: ({ id: sessionId, moduleTitle: title }) => {
    NavigationService.navigate('SessionDetail', { title, sessionId });
    AnalyticsService.logEvent(EventName.DashboardSessionCardClicked, { title, sessionId });
  },
  // Needs no state, unlike the links of courses and learning paths, because no tab is chosen for
  // the page.
  onPressSeeMore: () => {
    NavigationService.navigate('UpcomingSessions');
    AnalyticsService.logEvent(EventName.DashboardUpcomingSessionsClicked);
  },
  testIDs: {
    view: 'home-sessions-view',
    seeMore: 'home-sessions-view-see-more',
    list: 'home-sessions-list',
    item: 'home-sessions-list-item',
  },
};

export const HomeUpcomingSessionsSection = (props: SectionProps) => <HomeSection {...props} parts={PARTS} />;
