/** The style of what reaches so far below the line of its text. Phones put its lower edge there. */
export const standOnLine = (depth: number): object => ({ transform: [{ translateY: depth }] });
