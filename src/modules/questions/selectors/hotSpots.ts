import { createSelector } from '@reduxjs/toolkit';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { filesOfStepsGenerator } from '@/modules/steps/selectors/contents';
import { STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '../constants';
import { readHotSpotResult } from '../hotSpots';
import type { Marker } from '../types';
import { answerGenerator } from './answers';
import { contentOf, stateOf } from './shown';

/** Shares of the picture's width and height. */
export interface AreaSize {
  width: number;
  height: number;
}

interface ShownMarkers {
  /** The learner's. In the correction the upper left corners of the expected areas. */
  markers: Marker[];
  correctAreasSizes: AreaSize[];
  /** In the correction. */
  userAnswersMarkers: Marker[];
}

const toNumbers = (places: unknown[] = []): number[][] => places.map((place) => [place].flat().map(Number));

const toMarker = ([x = 0, y = 0]: number[]): Marker => ({ x, y });

const toSize = ([x1 = 0, y1 = 0, x2 = 0, y2 = 0]: number[]): AreaSize => ({ width: x2 - x1, height: y2 - y1 });

const NO_MARKERS: ShownMarkers = { markers: [], correctAreasSizes: [], userAnswersMarkers: [] };

export const imageHotSpotMarkersGenerator = () =>
  createSelector(
    answerGenerator<'imagehotspot'>(),
    contentOf,
    stateOf,
    (answer = NO_MARKERS.markers, content, stepState): ShownMarkers => {
      if (stepState === STATE_IN_PROGRESS) return { ...NO_MARKERS, markers: answer };

      const { answersArr, correctAnswers } = readHotSpotResult(content);
      const submitted = toNumbers(answersArr).map(toMarker);
      if (stepState === STATE_CORRECTED) return { ...NO_MARKERS, markers: submitted };
      if (stepState !== STATE_CORRECTION) return NO_MARKERS;
      const areas = toNumbers(correctAnswers);
      return { markers: areas.map(toMarker), correctAreasSizes: areas.map(toSize), userAnswersMarkers: submitted };
    },
  );

/** The question with its picture from the device, if it was downloaded, and with the tally of the learner's markers. */
export const imageHotSpotContentGenerator = () =>
  createSelector(contentOf, filesOfStepsGenerator('images'), (content, files) => ({
    ...content,
    questionImage: fileUriByScreenFormatter(files, content.questionImage ?? '').trim(),
    answerTally: readHotSpotResult(content).answerTally ?? [],
  }));
