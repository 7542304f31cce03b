/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import { TRAlertMessage } from './TRAlertMessage';

test('once closed it stays closed, also with another text', async () => {
  const onDismiss = jest.fn();
  const { container, rerender, queryByRole, getByRole } = await renderInApp(
    <TRAlertMessage text="A" onDismiss={null} />,
  );
  expect(container.textContent).toBe('A');
  expect(queryByRole('button')).toBeNull();

  rerender(<TRAlertMessage text="A" onDismiss={onDismiss} />);
  fireEvent.click(getByRole('button', { name: 'Close' }));
  rerender(<TRAlertMessage text="B" onDismiss={onDismiss} />);
  expect(container.textContent).toBe('');
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
