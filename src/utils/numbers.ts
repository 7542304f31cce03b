/** `addZeros(20, 6)` turns 20 megabytes into bytes. */
export const addZeros = (value: number, power: number): number => value * 10 ** power;
