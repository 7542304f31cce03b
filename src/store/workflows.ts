import type { ForkEffect } from 'redux-saga/effects';
import { actionsHistorySagas } from '@/modules/actionHistory/sagas';
import { boostSagas } from '@/modules/boost/sagas';
import { catalogSagas } from '@/modules/catalog/sagas';
import { catalogTrainingSagas } from '@/modules/catalogTraining/sagas';
import { communityNavigationSagas } from '@/modules/community/navigation/sagas';
import { communitySagas } from '@/modules/community/sagas';
import { customizationSagas } from '@/modules/customization/sagas';
import { dashboardSagas } from '@/modules/dashboard/sagas';
import { deepLinkSagas } from '@/modules/deepLinks/sagas';
import { documentsSagas } from '@/modules/documents/sagas';
import { draftsSagas } from '@/modules/drafts/sagas';
import { evaluationsSagas } from '@/modules/evaluations/sagas';
import { legalDocumentsSagas } from '@/modules/legalDocuments/sagas';
import { localeSagas } from '@/modules/locale/sagas';
import { mediaSagas } from '@/modules/media/sagas';
import { newsSagas } from '@/modules/news/sagas';
import { nextElementSagas } from '@/modules/nextElement/sagas';
import { notificationsSagas } from '@/modules/notifications/sagas';
import { objectivesSagas } from '@/modules/objectives/sagas';
import { createOutboxSagas } from '@/modules/outbox/sagas';
import { pathsSagas } from '@/modules/paths/sagas';
import { profileSagas } from '@/modules/profile/sagas';
import { pushSagas } from '@/modules/push/sagas';
import { questionsSagas } from '@/modules/questions/sagas';
import { resourcesSagas } from '@/modules/resources/sagas';
import { reviewsSagas } from '@/modules/reviews/sagas';
import { scormSagas } from '@/modules/scorm/sagas';
import { sessionsSagas } from '@/modules/sessions/sagas';
import { skillsSagas } from '@/modules/skills/sagas';
import { socketSagas } from '@/modules/sockets/sagas';
import { stepCommentsSagas } from '@/modules/stepcomments/sagas';
import { stepsSagas } from '@/modules/steps/sagas';
import { trackingSagas } from '@/modules/tracking/sagas';
import { trainingBoardsSagas } from '@/modules/trainingBoards/sagas';
import { trainingsSagas } from '@/modules/trainings/sagas';
import { outboxKinds } from './outboxKinds';

/**
 * The workflow lists of the features, in the order in which they start. They come with the signed-in screens.
 * Those of the sign-in stand in signInWorkflows.ts, those of the first page in rootSaga.ts.
 */
export const workflows: ForkEffect[][] = [
  // Before all others, which may change what is to be sent.
  createOutboxSagas(outboxKinds),
  profileSagas,
  customizationSagas,
  trainingsSagas,
  mediaSagas,
  documentsSagas,
  draftsSagas,
  stepsSagas,
  sessionsSagas,
  questionsSagas,
  scormSagas,
  stepCommentsSagas,
  evaluationsSagas,
  trackingSagas,
  nextElementSagas,
  legalDocumentsSagas,
  localeSagas,
  catalogSagas,
  catalogTrainingSagas,
  resourcesSagas,
  reviewsSagas,
  skillsSagas,
  trainingBoardsSagas,
  socketSagas,
  communitySagas,
  communityNavigationSagas,
  dashboardSagas,
  newsSagas,
  notificationsSagas,
  pathsSagas,
  objectivesSagas,
  boostSagas,
  actionsHistorySagas,
  deepLinkSagas,
  pushSagas,
];
