export const standOnLine = (depth: number): object => ({ verticalAlign: `${-depth}px` });
