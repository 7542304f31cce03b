/*
 * Turns the platform's answer about one course into the records the app works with: the course,
 * its modules, its steps and the picture to keep. Modules and steps are put in order of position
 * first; then the course lists module ids and each module lists step ids, while the records
 * themselves lie in maps by id. What a module says of access and delay is copied onto each of its
 * steps, so a step can be read alone. The session dates stored with the course are read again by
 * `formatSessionError`, which explains why it is closed.
 */
import { t } from '@/i18n/i18n';
import type { ModuleRecord } from '@/modules/courseModules/types';
import type { FileToDownload } from '@/modules/media/types';
import { StepStatus, StepType } from '@/modules/steps/constants';
import type { StepStatus as Status, StepRecord } from '@/modules/steps/types';
import { device } from '@/platform/device';
import { TimeHelper } from '@/utils/TimeHelper';
import type { ModuleAnswer, ResultsAnswer, StepAnswer, TrainingDetailAnswer } from '../answers';
import type { TrainingDesigner, TrainingDetail, TrainingRecord, TrainingResults, TrainingSession } from '../types';

/**
 * `toId` makes these numbers, so the ids in the ordered lists and those inside the records are of
 * one kind.
 */
type WithId = { id: number };

export interface FormattedTraining {
  training: TrainingDetail;
  /** By id. */
  modules: Record<string, ModuleRecord & WithId>;
  steps: Record<string, StepRecord & WithId>;
  /** To be kept on the device. */
  images: FileToDownload[];
}

/**
 * A text such as "12" becomes 12, and a number passes through untouched. Text that doesn't start
 * with digits would give NaN.
 */
const toId = (id: number | string): number => (typeof id === 'string' ? Number.parseInt(id, 10) : id);

/**
 * The list is copied first because `sort` works in place and would reorder the answer itself. A
 * missing list gives an empty one, and elements of equal position keep the order they came in.
 */
const byPosition = <Element extends { position: number }>(elements: Element[] | null | undefined): Element[] =>
  [...(elements ?? [])].sort((a, b) => a.position - b.position);

/**
 * The order of the checks decides. In a sequential course a blocked step is locked even when its
 * module is closed too; in other courses `blocked` is ignored and only the module's access counts.
 */
function toStepStatus(step: StepAnswer, { isModuleAccessible }: ModuleAnswer, isSequential: boolean): Status {
  if (isSequential && step.blocked) return StepStatus.Locked;
  if (!isModuleAccessible) return StepStatus.NotAccessible;
  // Reopening shows only on a step that stands at not started. One that has moved on keeps the
  // learner's own state, even with `reopened` set.
  return step.userState === StepStatus.NotStarted && step.reopened ? StepStatus.Reopened : step.userState;
}

/**
 * Spreading `false` adds nothing, so `stepImage` and `subType` exist only on steps of the external
 * tool type. Elsewhere the keys are absent, not empty.
 */
const formatStep = (step: StepAnswer, module: ModuleAnswer, isSequential: boolean, trainingId: number) => ({
  id: toId(step.id),
  title: step.title,
  status: toStepStatus(step, module, isSequential),
  type: step.stepWidget,
  score: step.score,
  isAccessible: Boolean(module.isModuleAccessible),
  moduleDelayDate: module.moduleDelayDate,
  uploadType: step.uploadType || step.type,
  minSpendingDuration: step.minSpendingDuration ?? 0,
  trainingId,
  ...(step.stepWidget === StepType.LtiExternalTool && {
    stepImage: step.externalToolImageUrl,
    subType: step.externalToolName,
  }),
});

/**
 * Unlike a step, a module's state doesn't depend on `isModuleAccessible`; only a block in a
 * sequential course overrides what the platform sent.
 */
const formatModule = (module: ModuleAnswer, isSequential: boolean, trainingId: number) => ({
  id: toId(module.id),
  title: module.title,
  type: module.type,
  state: isSequential && module.blocked ? StepStatus.Locked : module.state,
  stepsList: byPosition(module.steps).map(({ id }) => toId(id)),
  selectedSessionType: module.sessionSubscribedTo?.sessionType ?? null,
  trainingId,
});

/**
 * Missing names and pictures become empty strings, so readers get text in these fields without
 * checking for null.
 */
const formatDesigners = (trainers: TrainingDetailAnswer['trainers']): TrainingDesigner[] =>
  (trainers ?? []).map(({ userId, userFirstname, userLastname, creatorDisplayName, imageUrl }) => ({
    userId,
    firstName: userFirstname ?? '',
    lastName: userLastname ?? '',
    displayName: creatorDisplayName ?? '',
    imageUrl: imageUrl ?? '',
  }));

const formatSession = (session: TrainingDetailAnswer['trainingsession']): TrainingSession => ({
  trainingSubscriptionState: session.trainingsubscriptionState,
  trainingSessionStartDate: session.trainingSessionStartDate,
  trainingSessionEndDate: session.trainingSessionEndDate,
  trainingSessionStartDateUtc: session.trainingSessionStartDateUtc,
  trainingSessionEndDateUtc: session.trainingSessionEndDateUtc,
});

/**
 * When two elements share an id the later one wins. An object with numeric keys is walked in
 * ascending order, not by position, which is why the id lists have to carry the order.
 */
const byId = <Element extends WithId>(elements: Element[]): Record<string, Element> =>
  Object.fromEntries(elements.map((element) => [element.id, element]));

/** A course with all its parts. */
export function formatTraining(answer: TrainingDetailAnswer): FormattedTraining {
  const { training, trainingsubscription: subscription, trainingsession: session } = answer;
  const { trainingId, trainingTitle: title, trainingType: type } = training;
  // The comparison is strict: just the number 1 makes the course sequential, and this one flag
  // drives the locking of modules and steps alike.
  const isSequential = training.trainingSequence === 1;
  const imageUrl = device.isTablet() ? training.trainingImgUrlTablet : training.trainingImgUrl;
  // An id of 0 or null becomes undefined here, so the spread below leaves out both subscription
  // keys instead of storing an empty value.
  const subscriptionId = subscription.id || undefined;
  // Modules and steps are both built from this one ordered list, and the course's `modules` ids
  // follow it.
  const ordered = byPosition(answer.modules);
  const modules = ordered.map((module) => formatModule(module, isSequential, trainingId));
  const steps = byId(
    ordered.flatMap((module) =>
      byPosition(module.steps).map((step) => formatStep(step, module, isSequential, trainingId)),
    ),
  );

  // Several values are stored under two names, such as `title` and `trainingTitle`; a change to
  // one has to reach its twin. `nbSteps` counts the keys of the step map, so a step id that occurs
  // twice counts once.
  return {
    training: {
      title,
      trainingTitle: title,
      type,
      trainingType: type,
      imageUrl,
      trainingHeaderImgUrl: imageUrl,
      duration: training.duration,
      trainingDuration: training.duration,
      progress: subscription.progress,
      trainingProgress: subscription.progress,
      score: subscription.score,
      userId: subscription.iduser,
      userCount: training.nbRegisteredUsers,
      trainingNbRegisteredUsers: training.nbRegisteredUsers,
      commentsCount: training.nbComments,
      nbComments: training.nbComments,
      ...(subscriptionId && { subscriptionId, trainingSubscriptionId: subscriptionId }),
      trainingDescription: training.trainingDescription,
      trainingObjective: training.trainingObjective,
      isSequential,
      nbSteps: Object.keys(steps).length,
      modules: modules.map(({ id }) => id),
      trainingSession: formatSession(session),
      trainingCatalogexternal: training.trainingCatalogexternal,
      trainingCatalogname: training.trainingCatalogname,
      trainingCatalogurl: training.trainingCatalogurl,
      trainingDesigners: formatDesigners(answer.trainers),
      unfinishedItem: answer.unfinishedItem ?? false,
      isEnabledMinTimeToSpend: Boolean(training.trainingMinTimeToSpend),
      trainingBoostInfo: answer.trainingBoostInfo ?? null,
      deadline: subscription.deadline ?? null,
    },
    modules: byId(modules),
    steps,
    images: imageUrl ? [{ remoteUri: imageUrl, fileName: `training-${trainingId}` }] : [],
  };
}

/**
 * Copies the figures as they are; just the two connection fields change their spelling on the way.
 */
export const formatResults = (results: ResultsAnswer): TrainingResults => ({
  totalTime: results.totalTime,
  progress: results.progress,
  score: results.score,
  averageScore: results.averageScore,
  nbConnection: results.nbConnexion,
  lastConnection: results.lastConnexion,
});

/** Why a course that is open for some time only is closed now. */
export function formatSessionError(training: TrainingRecord | null | undefined): string | undefined {
  const {
    trainingSessionStartDate: start,
    trainingSessionEndDate: end,
    trainingSessionStartDateUtc: startUtc,
    trainingSessionEndDateUtc: endUtc,
  } = training?.trainingSession ?? {};
  // All four dates are needed: the UTC pair for the comparison, the other pair for the text. If
  // one is missing, or there is no course or session at all, no reason is given.
  if (!start || !end || !startUtc || !endUtc) return undefined;

  const now = TimeHelper.currentUtcDate();
  const contact = `\n${t('training_session_contact')}`;
  if (startUtc > now) {
    const dates = { startDate: TimeHelper.formatDate(start), endDate: TimeHelper.formatDate(end) };
    return t('training_session_not_started_yet', dates) + contact;
  }
  // Both comparisons are strict, so the very moment of start or end still counts as open. For a
  // session from 08:00 to 10:00 UTC, 07:00 gives the text with both dates, 09:00 gives undefined
  // and 11:00 gives the text that it is over.
  return endUtc < now ? t('training_session_over') + contact : undefined;
}
