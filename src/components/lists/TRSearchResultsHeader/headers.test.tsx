import { act, type ReactElement } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRListHeaderCounter } from '@/components/lists/TRListHeaderCounter/TRListHeaderCounter';
import { startEmptyStore } from '@/store/testStore';
import { TRSearchResultsHeader } from './TRSearchResultsHeader';

test.each<[ReactElement, string[]]>([
  [<TRSearchResultsHeader key={0} numberOfResults={0} />, ['The results of your search', 'No result']],
  [
    <TRSearchResultsHeader key={0} numberOfResults={1} searchTerm="safety" />,
    ['The results of your search for "safety"', '1 result'],
  ],
  [<TRSearchResultsHeader key={0} numberOfResults={2} />, ['The results of your search', '2 results']],
  [<TRSearchResultsHeader key={0} numberOfResults={0} withoutEmptyResult />, []],
  [<TRListHeaderCounter key={0} translationKey="totalNbTrainings" count={1} />, ['1 course']],
  [<TRListHeaderCounter key={0} translationKey="totalNbTrainings" count={12} />, ['12 courses']],
])('above a list stands %#', async (header, texts) => {
  const { store } = await startEmptyStore();
  const { root } = await act(async () => create(<Provider store={store}>{header}</Provider>));
  expect(root.findAllByType(Text).map(({ props }) => props.children)).toEqual(texts);
});
