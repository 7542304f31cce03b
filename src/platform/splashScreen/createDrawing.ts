/** A promise that settles once the next drawing after its announcement is on the screen. */
export function createDrawing() {
  let settle = () => {};
  const gone = new Promise<void>((resolve) => {
    settle = resolve;
  });
  // A frame begins with its callbacks, and is drawn before the next timer runs.
  return { gone, announce: () => void requestAnimationFrame(() => setTimeout(settle)) };
}
