import { addhttp, advancedClearImgUrl, encodeJWT } from './addresses';
import {
  challengeCorrection,
  challengeFeedbackCorrection,
  getChallengeCheckboxColorsByDisplay,
  initChallengeFeedbackState,
  initChallengeState,
  toggleChallengeFeedbackCheckbox,
} from './challenges';
import { getCheckboxColorsByDisplay, initQcmState, qcmCorrection, setupQcmCheckboxes, toggleCheckbox } from './choice';
import { dayBetween, dayLeft, sameOrPreviousDay } from './days';
import { contentDisplayColors, rgbToHex } from './displayColors';
import { prepareEventData } from './events';
import { loadFeedbackContent, prepareFeedbackContent } from './feedback';
import { getHoleColorsByDisplay, holesCorrection, initHolesState, setHoleSelectCorrection, setupHoles } from './holes';
import { shuffle } from './lists';
import {
  getPropositionColorsByDisplay,
  initMatchingState,
  matchingCorrection,
  setupMatchingPropositions,
} from './matching';
import { getOpenTextColorsByDisplay, initOpenTextState, openTextCorrection, openTextScore } from './openText';
import { updateTour, user } from './partner';
import {
  addProgressToResults,
  formatNextReviews,
  getNbQuestions,
  getNbRightAnswers,
  getSummaryItemsData,
} from './results';
import {
  computeContentsForTest,
  initLearningSessionState,
  prepareContent,
  setContentResultObject,
  storeCorrection,
  updateContentTimePassed,
} from './session';
import { cropText, customNormalize, deleteTags, getTextFromContent, matching } from './texts';
import { parametersToTheme } from './theme';
import { computeReviewsForTimeline, getMemosTimeline, sortReviewsByDate } from './timeline';

export { domToolkit, domToolkitRJS, domToolkitRN } from './styles/domToolkit';

/** What a session and its questions are made of. */
export const domHooks = {
  initLearningSessionState,
  prepareContent,
  storeCorrection,

  getCheckboxColorsByDisplay,
  initQcmState,
  qcmCorrection,
  setupQcmCheckboxes,
  toggleCheckbox,

  getHoleColorsByDisplay,
  holesCorrection,
  initHolesState,
  setHoleSelectCorrection,
  setupHoles,

  getPropositionColorsByDisplay,
  initMatchingState,
  matchingCorrection,
  setupMatchingPropositions,

  getOpenTextColorsByDisplay,
  initOpenTextState,
  openTextCorrection,
  openTextScore,

  challengeCorrection,
  challengeFeedbackCorrection,
  getChallengeCheckboxColorsByDisplay,
  initChallengeFeedbackState,
  initChallengeState,
  toggleChallengeFeedbackCheckbox,

  loadFeedbackContent,
  prepareFeedbackContent,

  addProgressToResults,
  formatNextReviews,
  getNbQuestions,
  getNbRightAnswers,
  getSummaryItemsData,
};

export const domUtils = {
  contentDisplayColors,
  rgbToHex,

  dayBetween,
  dayLeft,
  sameOrPreviousDay,

  computeContentsForTest,
  setContentResultObject,
  updateContentTimePassed,
  prepareEventData,

  getMemosTimeline,
  computeReviewsForTimeline,
  sortReviewsByDate,
  parametersToTheme,
  updateTour,

  addhttp,
  advancedClearImgUrl,
  encodeJWT,

  customNormalize,
  matching,
  deleteTags,
  cropText,
  getTextFromContent,

  shuffle,
  user,
};

/** The partner's forms. The app has none of them. */
export const domForms = {};
