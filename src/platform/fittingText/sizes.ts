/** In parts of the letters' own size. Nobody could read smaller ones. */
export const SIZES = [1, 0.95, 0.9, 0.85, 0.8, 0.75, 0.7];
