import { act } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRCheckboxWithIcon } from '@/components/fields/TRCheckboxWithIcon/TRCheckboxWithIcon';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { storeCustomizations } from '@/modules/customization/actions';
import { startEmptyStore } from '@/store/testStore';
import { TRCheckbox } from './TRCheckbox';

const COMPANY = '#00AA55';

test.each([
  [{ selected: true }, COMPANY],
  [{ selected: true, color: 'blue', selectedColor: 'red' }, 'red'],
  [{ selected: false, color: 'blue', selectedColor: 'red' }, 'blue'],
])('a mark with %j is %s, whatever its kind', async (props, color) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeCustomizations({ activated: true, primaryColor: COMPANY }));
  for (const Mark of [TRCheckbox, TRRadioButton, TRCheckboxWithIcon]) {
    const { root } = await act(async () =>
      create(
        <Provider store={store}>
          <Mark size={20} {...props} />
        </Provider>,
      ),
    );
    const [outline, fill] = root.findAllByType(View).map(({ props: { style } }) => StyleSheet.flatten(style));
    expect(outline).toMatchObject({ borderColor: color });
    expect(fill?.backgroundColor).toBe(props.selected ? color : undefined);
  }
});
