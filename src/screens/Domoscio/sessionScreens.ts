/**
 * A session and its results, which show the same questions. They come together: what two files share would become part of
 * the code that every screen waits for, and judging an answer takes tables of all letters.
 */
export { LearningSessionResultScreen } from './results/LearningSessionResultScreen';
export { LearningSessionScreen } from './session/LearningSessionScreen';
