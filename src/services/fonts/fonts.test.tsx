/*
 * Loads fonts through a fake FontFace and a fake document, and checks the styles, the line heights
 * and the start of the app that follow from them. What one test has loaded stays loaded for the
 * later ones, so their order counts: a test that needs a missing font must use a family that none
 * before it has loaded.
 */
import { create } from 'react-test-renderer';
import { i18n } from '@/i18n/i18n';
import { FontService } from './FontService';
import { getFontStyles, getTextFontStyles, isFontLoaded, loadFont } from './fonts';
import { raiseLine } from './lines';

/** Answers of the network, by the name of the font; what has none never comes. */
const answers = new Map<string, () => Promise<void>>();
const fetched: string[] = [];
const declared = new Set<object>();

class FakeFontFace {
  constructor(readonly family: string) {}

  load() {
    fetched.push(this.family);
    // Without an answer the promise never settles, which is how a test gets a font that is late
    // for good.
    return answers.get(this.family)?.() ?? new Promise<void>(() => undefined);
  }
}

const toNames = (family: string, faces: string[]) => faces.map((face) => `${family}-font-${face}`);
const answer = (family: string, result: () => Promise<void>) => {
  // Only the three main faces get an answer. A load that waited for light or italic as well would
  // never end.
  for (const name of toNames(family, ['regular', 'medium', 'bold'])) answers.set(name, result);
};

beforeAll(() => {
  Object.assign(globalThis, {
    FontFace: FakeFontFace,
    document: { fonts: declared, documentElement: { lang: 'en' }, querySelectorAll: () => [] },
  });
});

beforeEach(() => {
  jest.spyOn(console, 'log').mockReturnValue();
  // Emptied in place, since FakeFontFace pushes into this very array. The answers are kept from
  // test to test.
  fetched.length = 0;
});

/**
 * The file itself is already light or bold, so the weight is 400 for each face.
 */
const toFace = (name: string) => ({ fontFamily: `${name}, System`, fontWeight: '400' });

test('a text shows in its family once that is loaded, until then in the default one or the system font', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  // Neither this family nor the default one is loaded yet, so the plain family name comes with
  // real weights and a real slant.
  expect(getFontStyles('mont_serrat')).toMatchObject({
    light: { fontFamily: 'mont_serrat, System', fontWeight: '300' },
    italic: { fontWeight: '400', fontStyle: 'italic' },
    extraBold: { fontWeight: '800' },
  });
  expect(getFontStyles().regular).toEqual({ fontWeight: '400' });

  answer('archivo', () => Promise.resolve());
  await loadFont('archivo');
  // archivo is the edition's default font here, and it steps in while mont_serrat is not loaded.
  expect(getFontStyles('mont_serrat').regular).toEqual(toFace('archivo-font-regular'));

  answer('mont_serrat', () => Promise.resolve());
  await loadFont('mont_serrat');
  expect(getFontStyles('mont_serrat')).toEqual({
    light: toFace('mont_serrat-font-light'),
    regular: toFace('mont_serrat-font-regular'),
    italic: { ...toFace('mont_serrat-font-italic'), fontStyle: 'normal' },
    medium: toFace('mont_serrat-font-medium'),
    semiBold: toFace('mont_serrat-font-medium'),
    bold: toFace('mont_serrat-font-bold'),
    extraBold: toFace('mont_serrat-font-bold'),
  });
  expect(warn).not.toHaveBeenCalled();
});

test('only what most screens show is fetched at once, and nothing twice', async () => {
  answer('lato', () => Promise.resolve());
  await loadFont('lato');
  await loadFont('lato');
  expect(fetched).toEqual(toNames('lato', ['regular', 'medium', 'bold']));
});

// Czech needs no letters beyond the common ones, so gilroy serves it. For the other three canWrite
// says no, and the system's font takes over with its real weight of 700, even though the default
// font is loaded.
test.each([
  ['cs-CZ', 'gilroy-font-bold, System'],
  // The company's font lacks the "ł".
  ['pl-PL', undefined],
  ['ru-RU', undefined],
  ['th-TH', undefined],
])('in %s bold texts of the company stand in %s', async (locale, fontFamily) => {
  answer('gilroy', () => Promise.resolve());
  await loadFont('gilroy');
  // Set only after loading: the locale also decides which faces loadFont waits for, and for Polish
  // that would be none of gilroy's.
  i18n.locale = locale;
  expect(getTextFontStyles('gilroy').bold).toEqual({ fontFamily, fontWeight: fontFamily ? '400' : '700' });
  // The locale is shared by the whole file. Left at Thai, it would change which faces later tests
  // wait for.
  i18n.locale = 'en-US';
});

// The least height grows with the font size: 12 × 1.5 = 18 for Thai, 12 × 1.55 = 18.6 for
// Vietnamese, and 10 × 1.65 = 16.5 in century_gothic. A line that is already higher, such as 20,
// keeps its height.
test.each([
  ['cs-CZ', { fontSize: 12, lineHeight: 14 }, 14],
  ['th-TH', { fontSize: 12, lineHeight: 14 }, 18],
  ['vi-VN', { fontSize: 12, lineHeight: 14 }, 18.6],
  ['vi-VN', { fontSize: 10, lineHeight: 16, fontFamily: 'century_gothic-font-bold, System' }, 16.5],
  ['vi-VN', { fontSize: 12, lineHeight: 20 }, 20],
])('in %s a line with %j is %d high', (locale, line, lineHeight) => {
  i18n.locale = locale;
  // The result is laid over the line, so a height that raiseLine leaves out stays the given one.
  expect({ ...line, ...raiseLine(line) }.lineHeight).toBeCloseTo(lineHeight);
  i18n.locale = 'en-US';
});

test('an unknown font and one that cannot be had are told, and never stop the caller', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  // An empty name returns before anything is looked up, so it brings no warning, unlike an unknown
  // one.
  await loadFont('');
  expect(warn).not.toHaveBeenCalled();
  await loadFont('comic_sans');
  expect(warn).toHaveBeenLastCalledWith('loadFont error: Font comic_sans not found');

  answer('poppins', () => Promise.reject(new Error('no network')));
  await loadFont('poppins');
  expect(warn).toHaveBeenLastCalledWith('loadFont error: no network');
  // A failed family must not count as loaded, or the second loadFont below would return at once
  // without trying again.
  expect(isFontLoaded('poppins')).toBe(false);

  answer('poppins', () => Promise.resolve());
  await loadFont('poppins');
  expect(isFontLoaded('poppins')).toBe(true);
});

describe('the start', () => {
  const app = <main />;
  const draw = (font: string) => (
    <FontService font={font} loader={<progress />}>
      {app}
    </FontService>
  );

  /** Drawing, effects and answers each take a turn. */
  async function settle() {
    // setImmediate lets the waiting promises run first. It is left out of the fake timers below,
    // as this loop would otherwise never end.
    for (let turn = 0; turn < 5; turn++) await new Promise(setImmediate);
  }

  async function start(font: string) {
    const tree = create(draw(font));
    await settle();
    return tree;
  }

  beforeEach(() => {
    jest.spyOn(console, 'error').mockReturnValue();
    jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  });

  test('shows the app with its fonts, and loads those of the first moment only', async () => {
    answer('roboto', () => Promise.resolve());
    const tree = await start('roboto');
    expect(tree.toJSON()).toMatchObject({ type: 'main' });
    // inter has no answer and still does not hold up the app: loadStartFonts waits for the main
    // faces of the company's font alone.
    expect(['roboto', 'inter', 'archivo'].map(isFontLoaded)).toEqual([true, true, true]);

    // FontService keeps the font of its first drawing, so a new one starts no load. The next test
    // relies on verdana still not being loaded.
    tree.update(draw('verdana'));
    await settle();
    expect(isFontLoaded('verdana')).toBe(false);
  });

  test('waits three seconds for late fonts and not at all for lost ones', async () => {
    // verdana never answers, so only the timer can end the wait: nothing at 2999 ms, the app at
    // 3000.
    const late = await start('verdana');
    jest.advanceTimersByTime(2999);
    await settle();
    expect(late.toJSON()).not.toMatchObject({ type: 'main' });
    jest.advanceTimersByTime(1);
    await settle();
    expect(late.toJSON()).toMatchObject({ type: 'main' });

    const warn = jest.spyOn(console, 'warn').mockReturnValue();
    answer('arial', () => Promise.reject(new Error('no network')));
    // The clock is not moved here. loadStartFonts catches the failure and resolves, which ends the
    // loading just as a success does.
    const lost = await start('arial');
    expect(lost.toJSON()).toMatchObject({ type: 'main' });
    expect(warn).toHaveBeenLastCalledWith('loadFonts error: no network');
  });
});
