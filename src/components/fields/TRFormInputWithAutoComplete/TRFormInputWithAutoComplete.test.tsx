/** @jest-environment jsdom */
import { act, fireEvent, screen } from '@testing-library/react';
import { createElement as mockCreateElement, Fragment as mockFragment, type ReactNode, useState } from 'react';
import { BackHandler, Text } from 'react-native';
import { renderInApp } from '@/store/renderInApp';
import { createTimeout } from '@/utils/createTimeout';
import BrowserBackHandler from '@/web/BackHandler';
import { TRFormInputWithAutoComplete } from './TRFormInputWithAutoComplete';

// Here nothing has a height, and a list draws only what is in sight.
jest.mock('@/components/lists/TRFlatList/TRFlatList', () => ({
  TRFlatList: ({ data, renderItem }: { data: object[]; renderItem: (row: { item: object }) => ReactNode }) =>
    mockCreateElement(mockFragment, null, ...data.map((item) => renderItem({ item }))),
}));

const PEOPLE = [
  { id: 1, name: 'Dina' },
  { id: 2, name: 'Dina' },
  { id: 3, name: 'Karl' },
];

function Invitation() {
  const [people, setPeople] = useState(PEOPLE);
  return (
    <>
      <TRFormInputWithAutoComplete
        tags={people}
        onChangeTags={setPeople}
        filterSuggestions={(text) => (text === 'ev' ? [{ id: 4, name: 'Eve' }] : [])}
        labelExtractor={({ name }) => name}
        keyExtractor={({ id }) => id}
      />
      <Text testID="chosen">{people.map(({ id }) => id).join()}</Text>
    </>
  );
}

async function open() {
  const { getByRole, getAllByRole, getByTestId } = await renderInApp(<Invitation />);
  return { input: getByRole('textbox'), getAllByRole, getChosen: () => getByTestId('chosen').textContent };
}

test.each(['din,', 'din;', 'din '])('"%s" ends the word, and adds nobody', async (text) => {
  const { input, getChosen } = await open();
  fireEvent.change(input, { target: { value: 'din' } });
  expect(input).toHaveProperty('value', 'din');
  fireEvent.change(input, { target: { value: text } });
  expect(input).toHaveProperty('value', '');
  expect(getChosen()).toBe('1,2,3');
});

test('Backspace removes the last one only where there is no letter to delete', async () => {
  const { input, getChosen } = await open();
  fireEvent.change(input, { target: { value: 'd' } });
  fireEvent.keyDown(input, { key: 'Backspace' });
  expect(getChosen()).toBe('1,2,3');
  fireEvent.change(input, { target: { value: '' } });
  fireEvent.keyDown(input, { key: 'Backspace' });
  expect(getChosen()).toBe('1,2');
});

test('of two people with one name only the selected one goes', async () => {
  const { getAllByRole, getChosen } = await open();
  fireEvent.click(getAllByRole('checkbox', { name: 'Dina' })[1] ?? document.body);
  const crosses = getAllByRole('button', { name: 'Remove: Dina' });
  expect(crosses).toHaveLength(1);
  fireEvent.click(crosses[0] ?? document.body);
  expect(getChosen()).toBe('1,3');
});

test('suggestions go with Escape until somebody types again, and with the focus', async () => {
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation(BrowserBackHandler.addEventListener);
  const { input } = await open();
  const outside = document.body.appendChild(document.createElement('button'));
  const find = () => screen.queryByRole('button', { name: 'Eve' });
  const pass = () => act(() => createTimeout(350));
  const type = (value: string) => fireEvent.change(input, { target: { value } });
  act(() => input.focus());
  type('ev');
  fireEvent.keyDown(input, { key: 'Escape' });
  expect(find()).toBeNull();
  type('e');
  type('ev');

  act(() => find()?.focus());
  await pass();
  expect(document.activeElement).toBe(find());
  act(() => outside.focus());
  await pass();
  expect([find(), input]).toMatchObject([null, { value: 'ev' }]);
  act(() => input.focus());
  expect(find()).not.toBeNull();
  outside.remove();
});
