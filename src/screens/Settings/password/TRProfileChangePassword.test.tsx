/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { TRProfileChangePassword } from './TRProfileChangePassword';

async function openDialog() {
  const updatePassword = jest.fn();
  const onDismiss = jest.fn();
  const draw = (isLoading: boolean) => (
    <LayersHost>
      <TRProfileChangePassword
        showChangePasswordModal
        onDismissPasswordModal={onDismiss}
        passwordType="alphanum"
        passwordMinLength={8}
        passwordRepeatedCharLimit={2}
        updatePassword={updatePassword}
        isLoading={isLoading}
      />
    </LayersHost>
  );
  const view = await renderInApp(draw(false));
  const getField = (name: string) => view.getByTestId(`change-password-${name}`);
  return {
    ...view,
    updatePassword,
    onDismiss,
    load: () => view.rerender(draw(true)),
    type: (name: string, value: string) => fireEvent.change(getField(name), { target: { value } }),
    isMarked: (name: string) => getField(name).getAttribute('aria-invalid') === 'true',
    submit: () => fireEvent.click(view.getByTestId('apply-password')),
    getErrors: () => view.queryAllByRole('alert').map(({ textContent }) => textContent),
  };
}

test('the new password is judged while it is typed, and nothing wrong is sent', async () => {
  const { type, submit, getErrors, updatePassword } = await openDialog();
  type('confirmPassword', 'abc');
  expect(getErrors()).toEqual([]);
  type('password', 'abcdefgh');
  expect(getErrors()).toEqual([
    'Password must contain at least one letter and one numeric character.',
    'Passwords do not match',
  ]);
  submit();
  expect(getErrors()[0]).toBe('Please fill in this field');

  type('existingPassword', 'a+b');
  type('password', 'abcdefg1 ');
  type('confirmPassword', 'abcdefg1');
  expect(getErrors()).toEqual([]);
  submit();
  expect(updatePassword.mock.calls).toEqual([
    [{ password: 'abcdefg1 ', confirmpassword: 'abcdefg1', existingpassword: 'a+b' }],
  ]);
});

test('a refused password stays marked until it is changed, and the end of the work closes the dialog', async () => {
  const { type, isMarked, onDismiss } = await openDialog();
  act(() => EventBus.emit(EVENTS.INCORRECT_PASSWORD));
  type('password', 'abcdefg1');
  expect(isMarked('existingPassword')).toBe(true);
  type('existingPassword', 'b');
  expect(isMarked('existingPassword')).toBe(false);

  act(() => EventBus.emit(EVENTS.HIDE_CHANGE_PASSWORD_DIALOG));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('a dialog that was closed is as good as new', async () => {
  const { type, submit, load, isMarked, getErrors, getByTestId } = await openDialog();
  type('password', 'a');
  submit();
  act(() => EventBus.emit(EVENTS.INCORRECT_PASSWORD));
  expect([getErrors().length, isMarked('existingPassword')]).toEqual([3, true]);
  // Nobody has to wait for a platform that is slow.
  load();
  fireEvent.click(getByTestId('dialog-close-button'));
  expect([getErrors(), isMarked('existingPassword')]).toEqual([[], false]);
});
