type Leave = (navigate: () => void) => void;

/** From back to front. */
let held: readonly Leave[] = [];

/** For an open page, if it has something to do or to ask before another one takes its place. Returns the end of that. */
export function holdPage(leaveFirst: Leave): () => void {
  held = [...held, leaveFirst];
  return () => {
    held = held.filter((leave) => leave !== leaveFirst);
  };
}

/** Puts another page into the place of the one in view, once that one is ready to go, and then those beneath it. */
export const leavePage = (navigate: () => void): void =>
  held.reduce<() => void>((goOn, leave) => () => leave(goOn), navigate)();
