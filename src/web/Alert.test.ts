/** @jest-environment jsdom */
import Alert from './Alert';

const press = (element?: Element | null) => element instanceof HTMLElement && element.click();
const pressEscape = () => document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
const getAlerts = () => [...document.querySelectorAll('[role=alertdialog]')];

test('alerts stand above one another and the app; only a cancelable one can be dismissed', () => {
  document.body.innerHTML = '<div id="root"><button>Ask</button></div>';
  const [app, opener] = [document.getElementById('root'), document.querySelector('button')];
  opener?.focus();
  const heard = jest.fn();
  document.addEventListener('keydown', heard);

  const happened: string[] = [];
  const note = (text: string) => () => void happened.push(text);
  Alert.alert(
    'Stay?',
    'All is saved',
    [
      { text: 'Yes', onPress: note('yes') },
      { text: 'No', style: 'cancel' },
    ],
    { onDismiss: note('dismissed: stay') },
  );
  for (const text of ['First', 'Second']) {
    Alert.alert(text, undefined, undefined, { cancelable: true, onDismiss: note(`dismissed: ${text}`) });
  }
  const [stay, first, second] = getAlerts();
  expect([app, stay, first, second].map((element) => element?.hasAttribute('inert'))).toEqual([
    true,
    true,
    true,
    false,
  ]);
  expect([...(stay?.querySelectorAll('button') ?? [])].map(({ textContent }) => textContent)).toEqual(['Yes', 'No']);

  pressEscape();
  press(first?.querySelector('.alert-outside'));
  pressEscape();
  press(stay?.querySelector('.alert-outside'));
  expect(getAlerts()).toEqual([stay]);
  expect(document.activeElement?.textContent).toBe('No');

  press(stay?.querySelector('button'));
  expect(happened).toEqual(['dismissed: Second', 'dismissed: First', 'yes']);
  expect(getAlerts()).toEqual([]);
  expect(app?.hasAttribute('inert')).toBe(false);
  expect(document.activeElement).toBe(opener);
  expect(heard).not.toHaveBeenCalled();
});
