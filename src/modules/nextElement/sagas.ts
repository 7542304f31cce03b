/*
 * Moves from the open element of a course to the next or previous one. Both ways share the saga
 * move, and a Direction holds all that differs: the side, the event and the two selectors. Next
 * first asks whether the element is the last one and then ends the training instead; Previous has
 * no such check. The neighbour's type decides which screen replaces the open one.
 */
import { call, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import {
  isLastPhysicalModuleGenerator,
  moduleNameSelector,
  nextStepGenerator as moduleNextGenerator,
  prevStepGenerator as modulePrevGenerator,
} from '@/modules/courseModules/selectors';
import { goToNextElement, goToPreviousElement } from '@/modules/steps/elementActions';
import {
  isLastStepGenerator,
  nextStepGenerator as stepNextGenerator,
  prevStepGenerator as stepPrevGenerator,
} from '@/modules/steps/selectors/progress';
import type { NavElement } from '@/modules/steps/types';
import { trainingTitleSelector } from '@/modules/trainings/selectors';
import { watchLatest } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { downloadedNeighboursGenerator, type Place } from './selectors';

interface Direction {
  side: 'next' | 'previous';
  event: string;
  ofStep: (state: RootState, view: { stepId: number }) => NavElement | null | undefined;
  ofModule: (state: RootState, view: { moduleId: number }) => NavElement | null | undefined;
}

/**
 * The generators are called once, when the module loads, so every move in this direction uses the
 * same selector instances.
 */
const FORWARD: Direction = {
  side: 'next',
  event: EventName.TrainingNextElementClicked,
  ofStep: stepNextGenerator(),
  ofModule: moduleNextGenerator(),
};

const BACK: Direction = {
  side: 'previous',
  event: EventName.TrainingPreviousElementClicked,
  ofStep: stepPrevGenerator(),
  ofModule: modulePrevGenerator(),
};

const isLastStep = isLastStepGenerator();
const isLastPhysicalModule = isLastPhysicalModuleGenerator();

/** Among the downloaded elements, if there are any; else the neighbour that the platform has named. */
function findNeighbour(state: RootState, { side, ofStep, ofModule }: Direction, place: Place) {
  const { currentElemType, elemId } = place;
  // Empty in two cases: the downloads do not apply here, or the open element is the last of them
  // on this side. In both, the search goes on through the course itself.
  const downloaded = downloadedNeighboursGenerator(place)(state)?.[side];
  if (downloaded) return downloaded;
  return currentElemType === 'step' ? ofStep(state, { stepId: elemId }) : ofModule(state, { moduleId: elemId });
}

/**
 * The downloads play no part in this check. On the last downloaded element of a course that goes
 * on, Next therefore still leads to move and not to the end.
 */
function isAtEnd(state: RootState, { currentElemType, elemId, trainingId }: Place): boolean {
  return currentElemType === 'step'
    ? isLastStep(state, { stepId: elemId, trainingId })
    : isLastPhysicalModule(state, { moduleId: elemId, trainingId });
}

function* move(direction: Direction, payload: Place) {
  const neighbour = yield* select(findNeighbour, direction, payload);
  // With no neighbour the screen stays as it is, and no event is logged.
  if (!neighbour) return;

  const { type, elemId, elemName, elemType } = neighbour;
  const { trainingId, displayOnlyDownloadedContent } = payload;
  const common = { trainingId, displayOnlyDownloadedContent };
  if (type === 'step') {
    NavigationService.replace('Step', { ...common, stepId: elemId, title: elemName, stepType: elemType });
  } else if (type === 'sessions') {
    // A module's title is read from the state by its id, whereas a step takes the name that came
    // with the neighbour.
    const title = yield* select(moduleNameSelector, elemId);
    NavigationService.replace('Sessions', { ...common, moduleId: elemId, title });
  } else {
    // A neighbour of any other type has no screen to open from here, so the user is taken back.
    yield* call(NavigationService.goBack);
  }
  // The event names the element that was left, not the one that was reached, and is also logged
  // after going back.
  yield* call(AnalyticsService.logEvent, direction.event, { elemId: payload.elemId, trainingId });
}

/** Without a network nobody can tell whether the course is finished. */
function* endTraining(trainingId: number) {
  if (!(yield* select(isConnectedSelector))) return yield* call(NavigationService.goBack);
  const title = yield* select(trainingTitleSelector, trainingId);
  return NavigationService.replace('TrainingEnd', { trainingId, title });
}

function* goToNextElemSaga({ payload }: ReturnType<typeof goToNextElement>) {
  // The order matters: the end has to be ruled out first, since move does nothing but return when
  // it finds no neighbour.
  if (yield* select(isAtEnd, payload)) yield* call(endTraining, payload.trainingId);
  else yield* call(move, FORWARD, payload);
}

function* goToPreviousElemSaga({ payload }: ReturnType<typeof goToPreviousElement>) {
  yield* call(move, BACK, payload);
}

export const nextElementSagas = [
  watchLatest(goToNextElement, goToNextElemSaga),
  watchLatest(goToPreviousElement, goToPreviousElemSaga),
];
