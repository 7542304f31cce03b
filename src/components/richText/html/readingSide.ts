/** Where texts begin. Phones turn the two sides themselves. */
export const READING_SIDE = 'left';
