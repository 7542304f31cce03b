/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import type { CatalogFilterOptions } from '@/modules/catalog/answers';
import type { CatalogFiltersValue } from '@/modules/catalog/types';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFilterOptions, storeSelectedFilters } from '@/modules/filters/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { CatalogFiltersDialogContainer } from './CatalogFiltersDialogContainer';

const SECTION = 'catalog_trainings_filters_dialog_';
const RESET = 'catalog_trainings_filter_dialog_reset_filters_button';
const APPLY = 'catalog_filter_apply_filter_button';

const SETTINGS = { filtertrainingtype: true, filtersessiondateandlocation: true };
const OPTIONS: CatalogFilterOptions = {
  showCertificateCheckbox: true,
  availableCategories: [{ category: { id: 1, name: 'Health' }, subCategories: [] }],
  trainingTypes: [{ value: 'remote', label: 'Virtual' }],
  keywords: [
    { value: 12, label: 'Safety' },
    { value: 40, label: 'Writing' },
  ],
  skills: [{ value: 3, label: 'Listening' }],
  locations: [{ value: 'Porto', label: 'Porto' }],
  languages: [{ value: 1, label: 'English' }],
  groups: [
    { value: 1, label: 'Sales' },
    { value: 2, label: 'Support' },
  ],
};

const show = async (
  selected: Partial<CatalogFiltersValue>,
  settings: Record<string, unknown> = SETTINGS,
  options: object = OPTIONS,
) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog: settings }, {}));
  store.dispatch(storeFilterOptions('trainings', { ...options }));
  store.dispatch(storeSelectedFilters('newTrainings', selected));
  const onApplyFilters = jest.fn();
  const draw = (isShown: boolean) => (
    <LayersHost>
      <CatalogFiltersDialogContainer
        filterType="newTrainings"
        show={isShown}
        onDismiss={jest.fn()}
        onApplyFilters={onApplyFilters}
      />
    </LayersHost>
  );
  const view = await renderInApp(draw(true), store);
  return {
    ...view,
    onApplyFilters,
    press: (name: string) => fireEvent.click(view.getByLabelText(name)),
    pressTestID: (testID: string) => fireEvent.click(view.getByTestId(testID)),
    reopen: () => {
      view.rerender(draw(false));
      view.rerender(draw(true));
    },
  };
};

const BY_OPTIONS = ['followed_by_groups', 'categories', 'keywords', 'skills'];

test.each([
  [
    'everything',
    SETTINGS,
    OPTIONS,
    [
      ...BY_OPTIONS,
      'training_types',
      'session_date',
      'session_locations',
      'session_languages',
      'certifying_trainings',
      'only_not_registered',
    ],
  ],
  ['no types and no sessions', {}, OPTIONS, [...BY_OPTIONS, 'certifying_trainings', 'only_not_registered']],
  ['no options yet', SETTINGS, {}, ['session_date', 'only_not_registered']],
  [
    'empty options',
    {},
    { ...OPTIONS, showCertificateCheckbox: false, groups: [], skills: [] },
    ['categories', 'keywords', 'only_not_registered'],
  ],
])('with %s it has the sections that are of use', async (_, settings, options, sections) => {
  const { getAllByTestId, queryByTestId } = await show({}, settings, options);
  expect(getAllByTestId(new RegExp(`^${SECTION}`)).map(({ dataset }) => dataset.testid?.replace(SECTION, ''))).toEqual(
    sections,
  );
  expect(queryByTestId(RESET)).toBeNull();
});

test('only what is applied counts, with the search and without options that have gone', async () => {
  const gone = { id: 99, label: 'Gone', name: 'Gone' };
  const safety = { id: 12, label: 'Safety', name: 'Safety' };
  const { press, pressTestID, reopen, onApplyFilters, getByLabelText } = await show({
    search: 'fire',
    keywords: [safety, gone],
  });
  press('Support');
  press('Certifying courses');
  reopen();
  expect(getByLabelText('Support').getAttribute('aria-checked')).toBe('false');
  expect(onApplyFilters).not.toHaveBeenCalled();

  press('Sales');
  press('Health');
  pressTestID(APPLY);
  const nothing = {
    search: 'fire',
    sort: 'date_desc',
    notRegisteredTo: false,
    certifying: false,
    keywords: [],
    skills: [],
    languages: [],
    locations: [],
    groups: [],
    trainingTypes: [],
    catalogTrainingCategories: { category: null, subCategory: null },
    priceRange: { min: 0, max: 0 },
    sessionDateRange: { from: '', to: '' },
  };
  expect(onApplyFilters).toHaveBeenLastCalledWith({
    ...nothing,
    keywords: [safety],
    groups: [expect.objectContaining({ id: 1, label: 'Sales' })],
    catalogTrainingCategories: { category: 1, subCategory: null },
  });

  pressTestID(RESET);
  pressTestID(APPLY);
  expect(onApplyFilters).toHaveBeenLastCalledWith(nothing);
});

test('in a company that lists by name, nothing chosen means that order', async () => {
  const { pressTestID, onApplyFilters } = await show({}, { activated_list_order: 'alphabetical' });
  pressTestID(APPLY);
  expect(onApplyFilters.mock.lastCall[0].sort).toBe('name_asc');
});
