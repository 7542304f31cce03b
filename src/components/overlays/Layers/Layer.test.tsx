/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { Layer, PageInFront } from './Layer';
import { LayersHost } from './LayersHost';

const draw = (isInFront: boolean) => (
  <LayersHost>
    <PageInFront value={isInFront}>
      <Layer name="sheets" onBack={doNothing} label="Filters">
        <input />
      </Layer>
    </PageInFront>
  </LayersHost>
);

test('a window waits unseen while another page covers its own, and keeps what is typed', async () => {
  const { rerender, getByRole, queryByRole } = await renderInApp(draw(true));
  fireEvent.change(getByRole('textbox'), { target: { value: 'Half' } });
  rerender(draw(false));
  expect([queryByRole('dialog'), queryByRole('textbox')]).toEqual([null, null]);
  rerender(draw(true));
  getByRole('dialog', { name: 'Filters' });
  expect(getByRole('textbox')).toHaveProperty('value', 'Half');
});
