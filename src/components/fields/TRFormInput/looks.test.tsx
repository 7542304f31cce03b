/** @jest-environment jsdom */
import { act, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { TextEntry } from '@/platform/textFields';
import { startStore } from '@/store/testStore';
import { defaultColors } from '@/theme/colors';
import { TRFormInput } from './TRFormInput';

const { contextual, foundations, grey } = defaultColors;
const own = { borderColor: 'blue', backgroundColor: 'yellow' };
const icon = 'fa-solid fa-user';

/** The border and ground of a field that has the focus. */
const CASES: Record<string, [() => ReactElement, string, string]> = {
  'icon input': [() => <TRIconInput iconName={icon} />, grey.medium, foundations.background],
  'icon input with a style': [() => <TRIconInput iconName={icon} style={own} />, 'blue', foundations.background],
  'icon input with an error': [
    () => <TRIconInput iconName={icon} style={own} hasError backgroundContainerColor="white" />,
    contextual.toastError,
    'white',
  ],
  'form input': [() => <TRFormInput />, grey.light, foundations.white],
  'form input with an error': [() => <TRFormInput hasError />, contextual.toastError, foundations.white],
  'form input with a style': [() => <TRFormInput hasError style={own} />, 'blue', 'yellow'],
  'text area with a style': [() => <TRFormTextarea style={own} />, grey.light, foundations.white],
};

test.each(Object.entries(CASES))('%s', async (_, [drawField, borderColor, backgroundColor]) => {
  const { store } = await startStore([]);
  const field = drawField();
  const { root } = await act(async () => create(<Provider store={store}>{field}</Provider>));
  await act(async () => root.findByType(TextEntry).props.onFocus());

  const box = field.type === TRIconInput ? root.findAllByType(View)[0] : root.findByType(TextEntry);
  expect(StyleSheet.flatten(box?.props.style)).toMatchObject({ borderColor, backgroundColor });
});
