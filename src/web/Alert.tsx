import type { AlertButton, AlertStatic } from 'react-native';

const STYLE = `
.alert { box-sizing: border-box; width: 28rem; max-width: calc(100vw - 3rem); max-height: calc(100dvh - 3rem);
  padding: 0; border: 0; border-radius: 1rem; overflow: auto; background: #fff; color: #1f2430;
  font: 1rem/1.5 system-ui, sans-serif; box-shadow: 0 1rem 3rem rgb(0 0 0 / 0.25) }
.alert[open] { display: flex; flex-direction: column }
.alert::backdrop { background: rgb(0 0 0 / 0.45) }
.alert-text { overflow-y: auto; padding: 1.5rem 1.5rem 0.5rem; overflow-wrap: anywhere }
.alert-text h2 { margin: 0 0 0.5rem; font-size: 1.125rem; line-height: 1.35 }
.alert-text p { margin: 0; white-space: pre-wrap }
.alert-buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 0.5rem; padding: 1rem 1.5rem 1.5rem }
.alert button { min-height: 3rem; min-width: 4rem; max-width: 100%; padding: 0.5rem 1.25rem; border: 0;
  border-radius: 0.75rem; background: #eef0f4; color: inherit; font: inherit; font-weight: 600;
  overflow-wrap: anywhere; cursor: pointer }
.alert button:hover { filter: brightness(0.94) }
.alert button:focus-visible { outline: 3px solid #5b8def; outline-offset: 2px }
.alert button.main { background: #1f2430; color: #fff }
.alert button.destructive { background: #c62828; color: #fff }
@media (max-width: 30rem) { .alert button { flex-grow: 1 } }
@media (max-height: 25rem) { .alert-text { flex-shrink: 0 } }
`;

let count = 0;

/** An attribute without a value is left out. */
function create<Name extends keyof HTMLElementTagNameMap>(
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

/** The buttons in their order: one stands out, and the keyboard starts where nothing can go wrong. */
function createButtons(buttons: AlertButton[], answer: (button: AlertButton) => void): HTMLElement[] {
  const main = buttons.find(({ isPreferred }) => isPreferred) ?? buttons.findLast(({ style }) => style !== 'cancel');
  const safest = buttons.find(({ style }) => style === 'cancel') ?? main;

  return buttons.map((button, index) => {
    const attributes = {
      type: 'button',
      class: button.style === 'destructive' ? 'destructive' : button === main ? 'main' : undefined,
      autofocus: button === safest ? '' : undefined,
      'data-testid': `alert-button-${index}`,
    };
    const element = create('button', attributes, button.text ?? '');
    element.addEventListener('click', () => answer(button));
    return element;
  });
}

/**
 * The browser's answer to the toolkit's alert. It stands outside React, whose whole tree an error can
 * remove, and above everything else, an earlier alert included.
 */
const alert: AlertStatic['alert'] = (title, message, buttons = [], options = {}) => {
  const { cancelable = false, onDismiss } = options;
  count += 1;
  const titleId = `alert-${count}-title`;
  const messageId = `alert-${count}-message`;

  const answer = ({ onPress }: AlertButton) => {
    dialog.close();
    dialog.remove();
    onPress?.();
  };
  const dialog = create(
    'dialog',
    {
      class: 'alert',
      role: 'alertdialog',
      'aria-labelledby': title ? titleId : messageId,
      'aria-describedby': title && message ? messageId : undefined,
      'data-testid': 'alert',
      closedby: cancelable ? 'any' : 'none',
    },
    create('style', {}, STYLE),
    create(
      'div',
      { class: 'alert-text' },
      title ? create('h2', { id: titleId }, title) : '',
      message ? create('p', { id: messageId }, message) : '',
    ),
    create(
      'div',
      { class: 'alert-buttons' },
      ...createButtons(buttons.length > 0 ? buttons : [{ text: 'OK' }], answer),
    ),
  );

  // What lies below must not take a key for its own. The toolkit's windows close when Escape comes up again,
  // and by then the focus is back with them.
  dialog.addEventListener('keydown', (event) => {
    event.stopPropagation();
    if (event.key === 'Escape') addEventListener('keyup', (up) => up.stopPropagation(), { capture: true, once: true });
  });
  dialog.addEventListener('cancel', (event) => {
    if (!cancelable) event.preventDefault();
  });
  dialog.addEventListener('close', () => {
    // An answer has removed it already.
    if (!dialog.isConnected) return;
    if (cancelable) {
      dialog.remove();
      onDismiss?.();
    } else {
      // Some browsers close it all the same when they are asked twice.
      dialog.showModal();
    }
  });

  document.body.append(dialog);
  dialog.showModal();
};

export default { alert };
