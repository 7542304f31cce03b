/*
 * Pins the colour helpers to worked values, among them the edges where they switch: the last grey
 * that counts as dark, black and white when lightened, and initials outside the plain alphabet.
 */
import { backgroundColorOpacity, getColorByInitials, isDarkColor, lightenColor, toHexColor } from './colors';

// The two greys lie on either side of the limit of 0.5: #BABABA comes to about 0.4995, #BBBBBB to
// about 0.505. Five digits and a colour name are not dark because only three or six hex digits are
// judged.
test.each([
  ['#BABABA', true],
  ['#BBBBBB', false],
  ['#000', true],
  ['#FFF', false],
  ['#12345', false],
  ['black', false],
])('%s is dark: %p', (color, isDark) => {
  expect(isDarkColor(color)).toBe(isDark);
});

test.each([
  ['#000000', undefined, '#0D0D0D'],
  ['#808080', undefined, '#C0C0C0'],
  ['#FFFFFF', undefined, '#FFFFFF'],
  ['#6C5D4E', undefined, '#9E8C79'],
  ['rgb(128, 0, 0)', undefined, '#C00000'],
  ['#E60F7D', 3, '#F34BA1'],
  ['#E60F7D', 20, '#FFFFFF'],
])('%s, lighter by %p, is %s', (color, amount, lighter) => {
  expect(lightenColor(color, amount)).toBe(lighter);
});

test('what is no colour stays as it is, with a warning', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(lightenColor('pinkish')).toBe('pinkish');
  expect(warn).toHaveBeenCalledWith('lightenColor: invalid color', 'pinkish');
});

// J is 9 and D is 3, which gives the colour at 12; twice z gives 50, and 50 % 18 is 14.
test.each([
  ['J', 'D', '#F57F17'],
  ['É', 'x', '#0D47A1'],
  ['z', 'z', '#E65100'],
  ['', 'bc', '#B71C1C'],
])('the avatar of %p %p is %s', (first, last, color) => {
  expect(getColorByInitials(first, last)).toBe(color);
});

test('colours are rewritten for whoever needs them in another form', () => {
  expect(backgroundColorOpacity('#32325D', 0.1)).toBe('rgba(50, 50, 93, 0.1)');
  expect(toHexColor('rgba(50, 50, 93, 0.1)')).toBe('#32325D');
  expect(toHexColor('#0a5')).toBe('#00AA55');
  expect(toHexColor('pinkish')).toBeUndefined();
});
