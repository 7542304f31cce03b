/*
 * Shows the basics of the look: translated texts beside an icon, text styles and colours, all
 * icons and the palette. Styles, icons and colours are listed from the theme's own objects, so a
 * new entry there turns up without a change here. One variant differs from the rest: it counts how
 * often a text is drawn when an unrelated part of the store changes.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { type TranslationKey, type TranslationOptions, t } from '@/i18n/i18n';
import { storeFlag } from '@/modules/flags/actions';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';
import { GLYPHS, isCustomIcon } from '@/theme/icons/glyphs';
import { type IconName, loadOutlines, OUTLINES } from '@/theme/icons/names';
import { getAvailableStyles, type TextStyleName } from '@/theme/textStyles';
import { TimeHelper } from '@/utils/TimeHelper';

/**
 * Each entry holds the arguments of one call of t. Counts such as 0, 1, 2, 5 and 11 can fall under
 * different plural forms, depending on the language.
 */
const TEXTS: [TranslationKey, TranslationOptions?][] = [
  ['notification.today', { time: '09:30' }],
  ['days_to_finish_this_course', { count: 0 }],
  ['days_to_finish_this_course', { count: 1 }],
  ['days_to_finish_this_course', { count: 5 }],
  ['totalNbTrainings', { count: 0 }],
  ['sessions_planned', { count: 0 }],
  ['participant', { count: 0 }],
  ['reply', { count: 1 }],
  ['day', { count: 2 }],
  ['day', { count: 11 }],
];

function Texts() {
  const date = TimeHelper.formatDate('2024-03-05 14:07:00');
  const texts = [...TEXTS.map((text) => t(...text)), t('colon', { before: t('start_date'), after: date })];
  // The translated text is also the key, so two entries must not come out as the same sentence.
  return texts.map((text) => (
    <View key={text} style={styles.line}>
      <TRIcon name="calendar" size={20} />
      <TRStyledText style={styles.besideIcon}>{text}</TRStyledText>
    </View>
  ));
}

/**
 * Lives outside the component, so it is not reset when the variant is opened again. What tells
 * something is the difference between two readings, not a single number.
 */
let drawings = 0;

/** Calls the text's function in place of its own, so whatever draws the text again draws this. */
function CountedText() {
  'use no memo';
  // The directive above keeps React Compiler away from this function; a cached result could
  // otherwise hide a drawing. Since TRStyledText is called and not mounted, the hooks it uses
  // belong to this component.
  drawings += 1;
  return TRStyledText({ children: 'This text counts how often it is drawn' });
}

function Drawings() {
  const dispatch = useDispatch();
  const [counted, setCounted] = useState<number>();
  // The current time makes the stored value differ from that of the former press, so the store
  // really changes. The counter is read before setCounted redraws this component, so the number
  // shown leaves that redraw out.
  const changeStore = () => {
    dispatch(storeFlag('SPECIMEN_LOADED', Date.now()));
    // By then whatever the change causes has been drawn.
    setTimeout(() => setCounted(drawings), 100);
  };
  return (
    <>
      <CountedText />
      <TRButton text="Change something else" onPress={changeStore} />
      <TRStyledText testID="drawings">{counted}</TRStyledText>
    </>
  );
}

const textStyles = getAvailableStyles();
/**
 * Object.keys yields plain strings, and this check narrows them to style names. It drops none of
 * them below, as the names come from the same object.
 */
const isTextStyle = (name: string): name is TextStyleName => Object.hasOwn(textStyles, name);

const TextStyles = () =>
  Object.keys(textStyles)
    .filter(isTextStyle)
    .map((name) => (
      <TRStyledText key={name} type={name}>
        {name}
      </TRStyledText>
    ));

const { white } = defaultColors.foundations;

/**
 * All four texts ask for white and differ in type, forceColor or the older size and weight props.
 * The black ground keeps white text visible.
 */
const TextColors = () => (
  <View style={styles.dark}>
    <TRStyledText type="more" color={white}>
      The company's colour, whatever is asked for
    </TRStyledText>
    <TRStyledText color={white}>White, except for one customer</TRStyledText>
    <TRStyledText color={white} forceColor>
      White for everybody
    </TRStyledText>
    <TRStyledText color={white} size="m" weight="semiBold">
      Named the older way
    </TRStyledText>
  </View>
);

const isIcon = (name: string): name is IconName => isCustomIcon(name) || OUTLINES.has(name);
/** Each once: a solid icon has three names. */
const listIcons = () =>
  [...Object.keys(GLYPHS), ...OUTLINES.keys()]
    .filter(isIcon)
    .filter((name) => isCustomIcon(name) || name.startsWith('fa-'));

function Icons() {
  const [icons, setIcons] = useState<IconName[]>([]);
  // The names are listed after loading, because listIcons reads OUTLINES at the moment it is
  // called. Until then the grid is empty.
  useEffect(() => void loadOutlines().then(() => setIcons(listIcons())), []);
  return (
    <View style={styles.grid}>
      {icons.map((name) => (
        <View key={name} style={styles.cell}>
          <TRIcon name={name} size={32} testID={name} />
          <TRStyledText type="xxsSemiBold" align="center">
            {name}
          </TRStyledText>
        </View>
      ))}
    </View>
  );
}

/** The tokens with their whole names, such as "grey.medium". */
const listColors = (tokens: object, group = ''): [string, string][] =>
  Object.entries(tokens).flatMap(([name, token]) =>
    typeof token === 'string' ? [[group + name, token]] : listColors(token, `${group}${name}.`),
  );

/**
 * The full name of a token is its path in the object, so it is unique and can serve as the key.
 * The line break puts the value below the name.
 */
const Palette = () => (
  <View style={styles.grid}>
    {listColors(defaultColors).map(([name, color]) => (
      <View key={name} style={styles.cell}>
        <View style={[styles.swatch, { backgroundColor: color }]} />
        <TRStyledText type="xxsSemiBold" align="center">{`${name}\n${color}`}</TRStyledText>
      </View>
    ))}
  </View>
);

/**
 * The components take no props, so they can stand as render functions themselves.
 */
const group: StoryGroup = {
  name: 'Look',
  variants: [
    { name: 'Texts', render: Texts },
    { name: 'Drawings', render: Drawings },
    { name: 'Text colours', render: TextColors },
    { name: 'Text styles', render: TextStyles },
    { name: 'Icons', render: Icons },
    { name: 'Palette', render: Palette },
  ],
};

export default group;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  besideIcon: { marginStart: 12 },
  dark: { padding: 12, backgroundColor: defaultColors.black },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: 90, alignItems: 'center', gap: 4, marginBottom: 12 },
  swatch: {
    width: 60,
    height: 40,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: defaultColors.foundations.outlineCards,
  },
});
