import { createSelector } from '@reduxjs/toolkit';
import { contentOf } from './shown';

const STARS = [10, 9, 8, 7, 6, 5, 4, 3, 2, 1];

/** How many learners have given how many stars. */
export const ratingResultsGenerator = () =>
  createSelector(contentOf, (content) => {
    const nbUsers = content.count ?? 0;
    const distribution = STARS.map((key) => {
      const number = content[`eval${key}`] ?? 0;
      return { key, number, percent: nbUsers > 0 ? (100 * number) / nbUsers : 0 };
    });
    const sum = distribution.reduce((total, { key, number }) => total + key * number, 0);
    // In tenths, since 1.45 itself lies a little below its own half.
    return { nbUsers, average: nbUsers > 0 ? Math.round((10 * sum) / nbUsers) / 10 : 0, distribution };
  });
