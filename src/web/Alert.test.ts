/** @jest-environment jsdom */
import Alert from './Alert';

// What a browser does for a dialog, and this test's page does not.
Object.assign(HTMLElement.prototype, {
  showModal(this: HTMLElement) {
    this.setAttribute('open', '');
  },
  close(this: HTMLElement) {
    this.removeAttribute('open');
    setTimeout(() => this.dispatchEvent(new Event('close')));
  },
});

const open = () => [...document.querySelectorAll('[role=alertdialog][open]')];

/** Escape, the back gesture, a press beside it: the browser asks, then closes. */
async function askToClose(dialog?: Element): Promise<void> {
  const isAllowed = dialog?.dispatchEvent(new Event('cancel', { cancelable: true }));
  if (isAllowed && dialog instanceof HTMLDialogElement) dialog.close();
  await new Promise((resolve) => setTimeout(resolve));
}

test('alerts stand above one another; only a cancelable one can be dismissed', async () => {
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
  Alert.alert('Done', undefined, undefined, { cancelable: true, onDismiss: note('dismissed: done') });
  expect(open().map(({ lastChild }) => lastChild?.textContent)).toEqual(['YesNo', 'OK']);

  await askToClose(open()[1]);
  await askToClose(open()[0]);
  expect(open()).toHaveLength(1);

  open()[0]?.querySelector('button')?.click();
  await askToClose();
  expect(happened).toEqual(['dismissed: done', 'yes']);
  expect(document.body.childElementCount).toBe(0);
});
