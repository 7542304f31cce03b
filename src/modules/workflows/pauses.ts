/** Milliseconds before each question for what has become of a call. Most tunnels are shorter than all of them. */
export const PAUSES = [1000, 2000, 4000, 8000, 14_000];
