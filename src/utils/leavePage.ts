type Leave = (navigate: () => void) => void;

let leave: Leave | undefined;

/** For the page in view, if it has something to do or to ask before another one takes its place. Returns the end of that. */
export function holdPage(leaveFirst: Leave): () => void {
  leave = leaveFirst;
  return () => {
    if (leave === leaveFirst) leave = undefined;
  };
}

/** Puts another page into the place of the one in view, once that one is ready to go. */
export function leavePage(navigate: () => void): void {
  if (leave) leave(navigate);
  else navigate();
}
