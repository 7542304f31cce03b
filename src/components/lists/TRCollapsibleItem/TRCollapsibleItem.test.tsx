/** @jest-environment jsdom */
import { act } from 'react';
import { View } from 'react-native';
import { create } from 'react-test-renderer';
import { TRCollapsibleItem, type TRCollapsibleItemProps } from './TRCollapsibleItem';

test('the content follows the owner when he changes his mind and the user in between', async () => {
  const onToggle = jest.fn();
  const show = (props: Partial<TRCollapsibleItemProps>) => (
    <TRCollapsibleItem heading={<View />} iconColor="grey" onToggle={onToggle} {...props}>
      <View testID="content" />
    </TRCollapsibleItem>
  );
  const tree = await act(async () => create(show({})));
  const update = (props: Partial<TRCollapsibleItemProps>) => act(async () => tree.update(show(props)));
  const getToggle = () => tree.root.findAllByProps({ testID: 'collapsible_toggle' })[0]?.props;
  const press = () => act(async () => getToggle()?.onPress());
  const isOpen = () => tree.root.findAllByProps({ testID: 'content' }).length > 0;
  const getChevron = () => tree.root.findAllByProps({ color: 'grey' })[0]?.props.name;
  expect([isOpen(), getChevron()]).toEqual([false, 'fa-solid fa-chevron-down']);

  await press();
  expect([isOpen(), getChevron()]).toEqual([true, 'fa-solid fa-chevron-left']);
  await update({ disabled: true });
  expect([isOpen(), getToggle()?.disabled]).toEqual([true, true]);

  await update({ collapsible: false });
  expect([isOpen(), getChevron()]).toEqual([true, undefined]);
  await press();
  expect([isOpen(), getChevron()]).toEqual([false, undefined]);
  await update({ collapsible: false, alwaysShowCollapsedIcon: true });
  expect(getChevron()).toBe('fa-solid fa-chevron-down');
  await update({ forceHideCollapseIcon: true });
  expect([isOpen(), getChevron()]).toEqual([false, undefined]);
  expect(onToggle.mock.calls).toEqual([[false], [true]]);
});
