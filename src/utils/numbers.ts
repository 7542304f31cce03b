/** `addZeros(20, 6)` turns 20 megabytes into bytes. */
export const addZeros = (value: number, power: number): number => value * 10 ** power;

/** The value itself, or the bound that it has passed. */
export const clamp = (value: number, least: number, most: number): number => Math.min(Math.max(value, least), most);

/** Some calls write their numbers as texts. */
export const toWholeNumber = (value: unknown): number => Number.parseInt(String(value), 10);
