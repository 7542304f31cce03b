/*
 * Checks how weight, size and line height are read out of typography names, and that shared text
 * styles cannot be changed by their users. The cases include weights that contain "bold" and names
 * with a line height of their own.
 */
import { getAvailableStyles, getTextStyle } from './textStyles';
import { checkSizeFont, checkTypeFont, validateSizeAttributes } from './typography';

test.each([
  ['SmallBody_ExtraBold_14px', 'extraBold', 14, 21],
  ['Mini_MobileSemiBold_10px', 'semiBold', 10, 13],
  ['Mini_TabletRegular_12px', 'regular', 12, 14],
  ['Info_Bold_40px', 'bold', 40, 52],
  ['H3_Light_16px', 'light', 16, 20.8],
  ['Labels_Bold_14px', 'bold', 14, 20.8],
  ['LargeButton_Bold_16px', 'bold', 16, 22],
  ['MediumButton_Bold_14px', 'bold', 14, 19],
] as const)('%s is %s, %d high on a line of %d', (fontType, weight, fontSize, lineHeight) => {
  expect(checkTypeFont(fontType)).toBe(weight);
  expect(validateSizeAttributes(fontType)).toEqual({ fontSize, lineHeight });
  expect(validateSizeAttributes(fontType, true)).toEqual({ fontSize });
});

test('a name without size and weight is small and regular', () => {
  expect(checkSizeFont('Body')).toBe('s');
  expect(checkTypeFont('Body')).toBe('regular');
});

test('nobody can alter a style for others', () => {
  // The change lands in a table that nobody else holds, so the next call and the shared map still
  // say "primary".
  getAvailableStyles().more.color = 'red';
  expect(getAvailableStyles().more.color).toBe('primary');
  expect(getTextStyle('more')).toEqual(getAvailableStyles().more);
  // An ordinary object would answer with its inherited constructor here.
  expect(getTextStyle('constructor')).toBeUndefined();
});
