import { t } from '@/i18n/i18n';

/** In points. What is shown of a level whose required number somebody has to a point. */
const STUB = 40;

/**
 * How much of a level's bar is filled, in points and as a share of the way to the next one. Both are negative for a level
 * that is not reached yet. `next` is the empty text for the last level.
 */
export function getWidthAndProgress(
  currentPoints: number,
  next: number | '',
  pointsRequired: number,
  fullWidth: number,
) {
  const target = next === '' ? pointsRequired : next;
  const progress =
    target === pointsRequired ? 0 : Math.min((currentPoints - pointsRequired) / (target - pointsRequired), 1);
  if (progress !== 0) return { width: progress * fullWidth, progress };
  if (currentPoints === pointsRequired) return { width: STUB, progress };
  return { width: currentPoints > pointsRequired ? fullWidth : 0, progress };
}

/** `next` is what the following level requires, if there is one. */
export function getTextMessage(
  next: number | undefined,
  currentPoints: number,
  pointsRequired: number,
  currentLevelId: number | null,
  levelId: number,
): string {
  if (!next && currentPoints >= pointsRequired) return '';
  if (next && currentLevelId === levelId) {
    const points = next - currentPoints;
    return t('next_level_in', { points, count: points });
  }
  if (currentPoints >= pointsRequired) return '';
  const points = pointsRequired - currentPoints;
  return t('reached_in', { points, count: points });
}
