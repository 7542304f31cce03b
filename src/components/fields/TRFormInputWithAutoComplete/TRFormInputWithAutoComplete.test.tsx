/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { renderInApp } from '@/store/renderInApp';
import { TRFormInputWithAutoComplete } from './TRFormInputWithAutoComplete';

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
        filterSuggestions={() => []}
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
  const crosses = getAllByRole('button', { name: 'Remove Dina' });
  expect(crosses).toHaveLength(1);
  fireEvent.click(crosses[0] ?? document.body);
  expect(getChosen()).toBe('1,3');
});
