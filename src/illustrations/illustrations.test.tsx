/*
 * Renders pictures without a browser and looks at the props that come out. `draw` gives the whole
 * tree, `rootOf` the props of its Svg, and `elements` the nodes with a string for a type, which
 * leaves out the components around them. With these the tests check three things: size and style
 * of the root, gradient ids that don't clash, and the one shape that takes the company's colour.
 */
import { act, type ComponentType, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Svg } from 'react-native-svg';
import { Provider } from 'react-redux';
import { create, type ReactTestInstance } from 'react-test-renderer';
import { storeCustomizations } from '@/modules/customization/actions';
import { startEmptyStore } from '@/store/testStore';
import { BoostBackgroundIllustration } from './BoostBackgroundIllustration';
import { BoostCardIllustration } from './BoostCardIllustration';
import { BoostCardTabletIllustration } from './BoostCardTabletIllustration';
import { BoostFinishIllustration } from './BoostFinishIllustration';
import { BoostOnboardingFirstIllustration } from './BoostOnboardingFirstIllustration';
import { BoostOnboardingFourthIllustration } from './BoostOnboardingFourthIllustration';
import { BoostOnboardingSecondIllustration } from './BoostOnboardingSecondIllustration';
import { BoostOnboardingThirdIllustration } from './BoostOnboardingThirdIllustration';
import { CookieIllustration } from './CookieIllustration';
import { ErrorContentIllustration } from './ErrorContentIllustration';
import { ErrorPageIllustration } from './ErrorPageIllustration';
import type { PictureProps } from './Picture';
import { PimIcon } from './PimIcon';
import { SvgEmptyImage } from './SvgEmptyImage';

/**
 * The asynchronous act lets effects and pending updates finish before the tree is read.
 */
const draw = async (content: ReactElement) => (await act(async () => create(content))).root;
const rootOf = async (picture: ReactElement) => (await draw(picture)).findByType(Svg).props;
/** What reaches the page. */
const elements = (root: ReactTestInstance) => root.findAll(({ type }) => typeof type === 'string');

/**
 * Width and height are those of the canvas, so a picture whose canvas changes needs new numbers
 * here.
 */
const pictures: [string, ComponentType<PictureProps>, number, number][] = [
  ['ErrorContentIllustration', ErrorContentIllustration, 374, 193],
  ['ErrorPageIllustration', ErrorPageIllustration, 278, 220],
  ['BoostCardIllustration', BoostCardIllustration, 106, 132],
  ['BoostCardTabletIllustration', BoostCardTabletIllustration, 141, 141],
  ['BoostFinishIllustration', BoostFinishIllustration, 91, 90],
  ['BoostBackgroundIllustration', BoostBackgroundIllustration, 213, 220],
  ['BoostOnboardingFirstIllustration', BoostOnboardingFirstIllustration, 333, 293],
  ['BoostOnboardingSecondIllustration', BoostOnboardingSecondIllustration, 333, 288],
  ['BoostOnboardingThirdIllustration', BoostOnboardingThirdIllustration, 333, 288],
  ['BoostOnboardingFourthIllustration', BoostOnboardingFourthIllustration, 333, 288],
  ['PimIcon', PimIcon, 28, 24],
  ['CookieIllustration', CookieIllustration, 59, 57],
];

test.each(pictures)(
  '%s has its canvas for a size until the caller gives another',
  async (_, Picture, width, height) => {
    const viewBox = `0 0 ${width} ${height}`;
    // An explicit undefined has to count as no width. The default in Picture's destructuring sees
    // to that; props spread over a default would erase it.
    expect(await rootOf(<Picture width={undefined} />)).toMatchObject({ width, height, viewBox, fill: 'none' });
    // Zero is a width like any other: a default taken with `||` would put the canvas width in its
    // place.
    expect(await rootOf(<Picture width={0} fill="red" testID="a" />)).toMatchObject({
      width: 0,
      height,
      viewBox,
      fill: 'red',
      testID: 'a',
    });

    // The style comes as a nested array, so Picture has to flatten it, and resizeMode must be
    // taken out before the rest is spread onto the Svg.
    const { style, ...properties } = await rootOf(
      <Picture resizeMode="contain" style={[{ maxWidth: 9 }]} viewBox="0 0 1 1" />,
    );
    expect(properties).toMatchObject({ viewBox: '0 0 1 1' });
    expect(properties).not.toHaveProperty('resizeMode');
    // Both entries are there: the caller's style joins the root's own and doesn't replace it.
    expect(StyleSheet.flatten(style)).toEqual({ flexShrink: 0, maxWidth: 9 });
  },
);

test('pictures on one page use none but their own gradients and clip paths', async () => {
  // One picture stands here twice on purpose: names that were fixed in the drawing would then
  // occur twice in the page.
  const root = await draw(
    <>
      <ErrorContentIllustration />
      <ErrorPageIllustration />
      <ErrorPageIllustration />
      <BoostOnboardingFourthIllustration />
      <PimIcon />
      <CookieIllustration />
    </>,
  );

  const idsOf = (within: ReactTestInstance) => elements(within).flatMap(({ props }) => props.id ?? []);
  // A repeated id counts once in the set but twice in the list, so the sizes would differ.
  expect(new Set(idsOf(root)).size).toBe(idsOf(root).length);

  for (const picture of root.findAllByType('svg')) {
    // Takes `x` from `url(#x)`. A plain colour or a missing prop doesn't match, and the empty
    // array then drops it from the list.
    const used = elements(picture).flatMap(({ props }) =>
      [props.fill, props.clipPath].flatMap((value) => /^url\(#(.+)\)$/.exec(value)?.[1] ?? []),
    );
    // Equality works in both directions: a reference without a definition fails, and so does a
    // definition that no shape uses.
    expect(new Set(used)).toEqual(new Set(idsOf(picture)));
  }
});

test("the empty home picture has one shape in the company's colour", async () => {
  const { store } = await startEmptyStore();
  const root = await draw(
    <Provider store={store}>
      <SvgEmptyImage />
    </Provider>,
  );
  // The fills come in the order of the tree, so two lists taken at different times can be compared
  // place by place.
  const colors = () => elements(root).flatMap(({ props }) => props.fill ?? []);
  const choose = (primaryColor: string) =>
    act(async () => void store.dispatch(storeCustomizations({ activated: true, primaryColor })));

  await choose('#00AA55');
  const first = colors();
  await choose('#AA0055');
  // Keeps the old and the new colour of those places that changed. One shape gives two entries, a
  // second one would give four, and fills that stay the same drop out.
  const changed = colors().flatMap((color, index) => (color === first[index] ? [] : [first[index], color]));
  expect(changed.map((color) => color.toLowerCase())).toEqual(['#00aa55', '#aa0055']);
});
