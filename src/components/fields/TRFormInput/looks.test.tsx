/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { renderInApp } from '@/store/renderInApp';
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

const getLook = (element: Element | null) => {
  const { borderTopColor, backgroundColor } = getComputedStyle(element ?? document.body);
  return { borderTopColor, backgroundColor };
};

test.each(Object.entries(CASES))('%s', async (_, [drawField, borderColor, backgroundColor]) => {
  const field = drawField();
  const { getByRole, getByTestId } = await renderInApp(
    <>
      {field}
      <View style={{ borderColor, backgroundColor }} testID="expected" />
    </>,
  );
  const input = getByRole('textbox');
  fireEvent.focus(input);
  const box = field.type === TRIconInput ? input.parentElement : input;
  expect(getLook(box)).toEqual(getLook(getByTestId('expected')));
});
