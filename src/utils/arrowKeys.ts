interface KeyEvent {
  nativeEvent: { key: string; altKey?: boolean; ctrlKey?: boolean; metaKey?: boolean };
  preventDefault: () => void;
}

/** Properties of a view that something in it is moved by: "ArrowUp" and its like. */
export const takeArrowKeys = (press: (key: string) => void): object => ({
  onKeyDown: (event: KeyEvent) => {
    const { key, altKey, ctrlKey, metaKey } = event.nativeEvent;
    if (!key.startsWith('Arrow') || altKey || ctrlKey || metaKey) return;
    // The views around it would scroll.
    event.preventDefault();
    press(key);
  },
});
