/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { useState } from 'react';
import { TRKeywordsFilter } from '@/components/filters/TRKeywordsFilter/TRKeywordsFilter';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { renderInApp } from '@/store/renderInApp';
import { ListFiltersDialog } from './ListFiltersDialog';

const SKILLS = [{ id: 1, label: 'Sales', name: 'Sales' }];
const FRAME = { onDismiss: jest.fn(), hasFilters: true, testIDs: { apply: 'apply', reset: 'reset' } };

function Courses({ onApply }: { onApply: (filters: object) => void }) {
  const defaults = { search: '', sort: 'name_asc', deadlines: [], place: 'Paris' };
  const [filters, setFilters] = useState({ ...defaults, search: 'first aid', place: 'Rome' });
  return (
    <ListFiltersDialog
      {...FRAME}
      defaults={defaults}
      filters={filters}
      setFilters={setFilters}
      sortOptions={[{ value: 'name_desc', translationKey: 'sort_name_desc' }]}
      deadlineOptions={['late']}
      onApply={() => onApply(filters)}
    />
  );
}

test('what is edited is applied together with what the list alone has, and all of it can be reset', async () => {
  const onApply = jest.fn();
  const { getByRole, getByTestId } = await renderInApp(
    <LayersHost>
      <Courses onApply={onApply} />
    </LayersHost>,
  );
  const press = (testID: string) => fireEvent.click(getByTestId(testID));

  fireEvent.change(getByRole('textbox'), { target: { value: 'fire' } });
  press('collapsible_toggle');
  press('resource_name_desc_filter_option');
  press('filter_deadline_status_late');
  press('apply');
  expect(onApply).toHaveBeenLastCalledWith({ search: 'fire', sort: 'name_desc', deadlines: ['late'], place: 'Rome' });

  press('reset');
  press('apply');
  expect(onApply).toHaveBeenLastCalledWith({ search: '', sort: 'name_asc', deadlines: [], place: 'Paris' });
});

test('a list with other filters shows its own alone, and the link that resets them closes an open list', async () => {
  const { getByTestId, queryAllByRole, queryByTestId } = await renderInApp(
    <LayersHost>
      <ListFiltersDialog
        {...FRAME}
        defaults={{ skills: [] }}
        filters={{ skills: [] }}
        setFilters={jest.fn()}
        onApply={jest.fn()}
      >
        <TRKeywordsFilter title="Skills" items={SKILLS} selectedValues={[]} onValueChange={jest.fn()} />
      </ListFiltersDialog>
    </LayersHost>,
  );
  expect(queryAllByRole('textbox')).toEqual([]);
  fireEvent.click(getByTestId('trigger_picker'));
  expect(getByTestId('dropdown_list')).toBeTruthy();
  fireEvent.click(getByTestId('reset'));
  expect(queryByTestId('dropdown_list')).toBeNull();
});
