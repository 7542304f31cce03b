/** Windows that stand beside the app in the page, outside React. The topmost is the last one. */
let windows: HTMLElement[] = [];

/** An attribute without a value is left out. */
export function create<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  attributes: Record<string, string | undefined>,
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Name] {
  const element = document.createElement(name);
  for (const [attribute, value] of Object.entries(attributes)) {
    if (value !== undefined) element.setAttribute(attribute, value);
  }
  element.append(...children);
  return element;
}

/** Only the topmost window can be reached. Toasts stand beside the app, above all windows. */
function coverOthers(): void {
  const top = windows.at(-1);
  for (const element of [document.getElementById('root'), ...windows]) {
    element?.toggleAttribute('inert', top !== undefined && element !== top);
  }
}

/**
 * Shows a window above the app and all former ones. The keyboard starts on its element with "autofocus". The way back,
 * for which Escape stands, leads to `onBack` alone. The result takes the window away.
 */
export function openPageWindow(element: HTMLElement, onBack: () => void): () => void {
  const former = document.activeElement;
  // Before any window of the app, wherever the focus is.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || element.hasAttribute('inert')) return;
    event.stopImmediatePropagation();
    onBack();
  };
  addEventListener('keydown', onKeyDown, { capture: true });
  document.body.append(element);
  element.querySelector<HTMLElement>('[autofocus]')?.focus({ preventScroll: true });
  windows = [...windows, element];
  coverOthers();

  return () => {
    element.remove();
    removeEventListener('keydown', onKeyDown, { capture: true });
    windows = windows.filter((other) => other !== element);
    coverOthers();
    if (former instanceof HTMLElement) former.focus({ preventScroll: true });
  };
}
