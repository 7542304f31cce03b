import { boostReducer } from '@/modules/boost/reducer';
import { catalogReducer } from '@/modules/catalog/reducer';
import { communityNavReducer } from '@/modules/community/navigation/reducer';
import { communityReducer } from '@/modules/community/reducer';
import { modulesReducer } from '@/modules/courseModules/reducer';
import { documentsReducer } from '@/modules/documents/reducer';
import { draftsReducer, fileDraftsReducer } from '@/modules/drafts/reducer';
import { evaluationsReducer } from '@/modules/evaluations/reducer';
import { filtersReducer } from '@/modules/filters/reducer';
import { legalDocumentsReducer } from '@/modules/legalDocuments/reducer';
import { mediaReducer } from '@/modules/media/reducer';
import { notificationsReducer } from '@/modules/notifications/reducer';
import { objectivesReducer } from '@/modules/objectives/reducer';
import { pathsReducer } from '@/modules/paths/reducer';
import { answersReducer } from '@/modules/questions/reducer';
import { rankingsReducer } from '@/modules/rankings/reducer';
import { resourcesReducer } from '@/modules/resources/reducer';
import { reviewsReducer } from '@/modules/reviews/reducer';
import { scormReducer } from '@/modules/scorm/reducer';
import { sessionsReducer } from '@/modules/sessions/reducer';
import { upcomingSessionsReducer } from '@/modules/sessions/upcoming/reducer';
import { skillsReducer } from '@/modules/skills/reducer';
import { stepCommentsReducer } from '@/modules/stepcomments/reducer';
import { stepsReducer } from '@/modules/steps/reducer';
import { trackingReducer } from '@/modules/tracking/reducer';
import { trainingBoardsReducer } from '@/modules/trainingBoards/reducer';
import { trainingsReducer } from '@/modules/trainings/reducer';
import type { Slice } from './types';

const slice = <State>(line: Slice<State>): Slice<State> => line;

/**
 * The slices that come behind the first page: a feature adds its line here. One with downloads, or with what the learner
 * types, is named in crashes.ts as well. All others go when two starts in a row have crashed.
 */
export const slices = {
  boost: slice({ reducer: boostReducer }),
  catalog: slice({ reducer: catalogReducer, saved: true }),
  community: slice({ reducer: communityReducer, saved: true, inParts: 'messages.items', holdsParts: true }),
  communitynav: slice({ reducer: communityNavReducer, saved: true }),
  documents: slice({ reducer: documentsReducer, saved: true }),
  drafts: slice({ reducer: draftsReducer, saved: true }),
  evaluations: slice({ reducer: evaluationsReducer, saved: true }),
  file_drafts: slice({ reducer: fileDraftsReducer }),
  filters: slice({ reducer: filtersReducer }),
  legal_documents: slice({ reducer: legalDocumentsReducer }),
  media: slice({ reducer: mediaReducer, saved: true }),
  modules: slice({ reducer: modulesReducer, saved: true, inParts: 'items' }),
  notifications: slice({ reducer: notificationsReducer, saved: true }),
  objectives: slice({ reducer: objectivesReducer, saved: true }),
  paths: slice({ reducer: pathsReducer, saved: true }),
  quizz_answers: slice({ reducer: answersReducer, saved: true }),
  rankings: slice({ reducer: rankingsReducer, saved: true }),
  resources: slice({ reducer: resourcesReducer, saved: true, inParts: 'offlineItems' }),
  reviews: slice({ reducer: reviewsReducer, saved: true }),
  scorm: slice({ reducer: scormReducer, saved: true }),
  sessions: slice({ reducer: sessionsReducer, saved: true }),
  skills: slice({ reducer: skillsReducer, saved: true }),
  stepcomments: slice({ reducer: stepCommentsReducer, saved: true }),
  steps: slice({ reducer: stepsReducer, saved: true, inParts: 'items' }),
  tracking: slice({ reducer: trackingReducer }),
  training_boards: slice({ reducer: trainingBoardsReducer }),
  trainings: slice({ reducer: trainingsReducer, saved: true }),
  upcomingsessions: slice({ reducer: upcomingSessionsReducer, saved: true }),
};
