/** @jest-environment jsdom */
import { fireEvent, screen } from '@testing-library/react';
import type { TranslationKey } from '@/i18n/i18n';
import { renderInApp } from '@/store/renderInApp';
import { TRTouchableMultipleOptions } from './TRTouchableMultipleOptions';

test("a press changes the owner's own list, which keeps the order of the presses", async () => {
  // The reverse of their order in the default answers, so sorting by that order would be noticed.
  const answers: TranslationKey[] = ['never_use_it', 'mainly_read'];
  const handedOver: unknown[] = [];
  await renderInApp(
    <TRTouchableMultipleOptions title="Use" currentAnswers={answers} onPress={(list) => handedOver.push(list)} />,
  );
  // Nothing is drawn again by the owner between the two presses; the second one works on the list
  // that the first one changed.
  fireEvent.click(screen.getByRole('checkbox', { name: 'I mainly read messages' }));
  expect(answers).toEqual(['never_use_it']);
  fireEvent.click(screen.getByRole('checkbox', { name: 'Other' }));
  expect(answers).toEqual(['never_use_it', 'other']);
  // Compares identity: an equal copy would fail.
  expect(handedOver.every((list) => list === answers)).toBe(true);
});
