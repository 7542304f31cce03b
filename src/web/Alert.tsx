import type { AlertButton, AlertStatic } from 'react-native';
import { i18n } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { create, openPageWindow } from './pageWindow';

/** The look of the app's own dialogs. The page knows the company's colour and fonts once the app is drawn. */
function createStyle(): string {
  const { primary, foundations, labelsAndText, contextual } = defaultColors;
  return `
.alert { position: fixed; inset: 0; z-index: 2; display: flex; align-items: center; justify-content: center;
  padding: env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left);
  --main: var(--primary, ${primary}); color: ${labelsAndText.default};
  font: 1rem/var(--line-height, 1.3) var(--font, system-ui), sans-serif }
.alert-outside { position: absolute; inset: 0; background: ${foundations.miscellaneous.overlay} }
.alert-box { position: relative; display: flex; flex-direction: column; box-sizing: border-box; margin: 1rem;
  width: 28rem; max-height: calc(100% - 2rem); min-width: 0; overflow: auto; border-radius: 0.5rem;
  outline: 1px solid transparent; background: ${foundations.white}; overflow-wrap: anywhere }
.alert h2, .alert button { font: var(--bold-weight, 700) 1rem/var(--line-height, 1.3) var(--bold-font, system-ui), sans-serif;
  text-transform: uppercase }
.alert h2 { margin: 0; padding: 1rem 1.25rem; border-bottom: 1px solid ${foundations.outlineCards} }
.alert p { margin: 0; padding: 1.25rem 1.25rem 0; overflow-y: auto; white-space: pre-wrap }
[dir=rtl] :is(.alert h2, .alert p) { text-align: right }
.alert-buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 0.75rem; padding: 1.25rem }
.alert button { box-sizing: border-box; min-height: 2.75rem; min-width: 6rem; max-width: 100%; padding: 0.5rem 1.25rem;
  border: 1px solid var(--main); border-radius: 1.375rem; background: none; color: var(--main); overflow-wrap: anywhere;
  cursor: pointer }
.alert button:active { opacity: 0.6 }
.alert button.destructive { --main: ${contextual.notification} }
.alert button.main { background: var(--main); color: ${foundations.white} }
@media (max-width: 30rem) { .alert button { flex-grow: 1 } }
@media (max-height: 20rem) { .alert p { flex-shrink: 0 } }
`;
}

let count = 0;

/** The buttons in their order: one stands out, and the keyboard starts where nothing can go wrong. */
function createButtons(buttons: AlertButton[], answer: (button: AlertButton) => void): HTMLElement[] {
  const main = buttons.find(({ isPreferred }) => isPreferred) ?? buttons.findLast(({ style }) => style !== 'cancel');
  const safest = buttons.find(({ style }) => style === 'cancel') ?? main;

  return buttons.map((button, index) => {
    const names = [button.style === 'destructive' && 'destructive', button === main && 'main'];
    const attributes = {
      type: 'button',
      dir: 'auto',
      class: names.filter(Boolean).join(' '),
      autofocus: button === safest ? '' : undefined,
      'data-testid': `alert-button-${index}`,
    };
    const element = create('button', attributes, button.text ?? '');
    element.addEventListener('click', () => answer(button));
    return element;
  });
}

/**
 * The browser's answer to the toolkit's alert. It stands outside React, whose whole tree an error can remove. The
 * browser's own modal dialogs would do so too, but they put even the toasts out of reach.
 */
const alert: AlertStatic['alert'] = (title, message, buttons = [], options = {}) => {
  const { cancelable = false, onDismiss } = options;
  count += 1;
  const titleId = `alert-${count}-title`;
  const messageId = `alert-${count}-message`;

  const end = (andThen?: () => void) => {
    close();
    andThen?.();
  };
  const dismiss = () => {
    if (cancelable) end(onDismiss);
  };

  // Beside the box, not around it: a press that only ends outside is none.
  const outside = create('div', { class: 'alert-outside', 'data-testid': 'alert-outside' });
  outside.addEventListener('click', dismiss);
  const element = create(
    'div',
    {
      class: 'alert',
      role: 'alertdialog',
      lang: i18n.locale,
      'aria-labelledby': title ? titleId : messageId,
      'aria-describedby': title && message ? messageId : undefined,
      'data-testid': 'alert',
    },
    create('style', {}, createStyle()),
    outside,
    create(
      'div',
      { class: 'alert-box' },
      title ? create('h2', { id: titleId, dir: 'auto' }, title) : '',
      message ? create('p', { id: messageId, dir: 'auto' }, message) : '',
      create(
        'div',
        { class: 'alert-buttons' },
        ...createButtons(buttons.length > 0 ? buttons : [{ text: 'OK' }], ({ onPress }) => end(onPress)),
      ),
    ),
  );

  const close = openPageWindow(element, dismiss);
};

export default { alert };
