/*
 * Holds the app's fixed palette and the functions that read, rewrite and judge colours. Most of
 * these go through `readChannels`, which lets the toolkit parse a text and splits the result into
 * three numbers; `toHex` turns such numbers back into "#" and six capital digits. Transparency is
 * lost on that way. Avatar colours take another path: two initials become an index into a list of
 * their own, so the same initials give the same colour at each call.
 */
import { processColor } from 'react-native';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';

/**
 * Other code leans on some entries: `lightenColor` compares with `black`, which therefore has to
 * stay in the form that `toHex` writes, and the text styles take both greys when their module
 * loads.
 */
export const defaultColors = {
  /** The edition's colour. What a company chose comes from its customization. */
  primary: WhiteLabelConfig.ui.colors.primary,
  black: '#000000',
  transparent: 'transparent',
  dividerColor: 'rgba(0,0,0,0.85)',
  vividOrange: '#FAB913',
  default: {
    red: { primary400: '#F26B5B' },
    blue: {
      secondary900: '#32325D',
      secondary900Transparent: 'rgba(50,50,93,0.04)',
      50: '#EAECF2',
      100: '#C9CEE0',
      200: '#A7AECB',
      300: '#868FB5',
      400: '#6D76A5',
      500: '#555E98',
      600: '#4E568E',
      700: '#464C82',
      800: '#3E4275',
    },
  },
  foundations: {
    background: '#F1F7FC',
    white: '#FFFFFF',
    transparentWhite: 'rgba(255,255,255,0.2)',
    smallOpacityWhite: 'rgba(255,255,255,0.7)',
    outlineCards: '#E1EBF0',
    miscellaneous: {
      navbarOutline: '#707070',
      mentionTraining: '#F6F9FC',
      clickableMention: '#0078FF',
      overlay: 'rgba(50, 48, 93, 0.8)',
      overlayProductTour: 'rgba(50, 48, 93, 0.6)',
      backDrop: '#32305D',
    },
  },
  grey: {
    medium: '#8898AA',
    light: '#B2BBCB',
    semiTransparentMedium: 'rgba(136, 152, 170, 0.5)',
    semiTransparentLight: 'rgba(178, 187, 203, 0.5)',
  },
  contextual: {
    toastSuccess: '#0FBD20',
    toastLightSuccess: '#F2FAEE',
    toastError: '#EE321A',
    toastLightError: '#FDEFED',
    toastWarning: '#F4B900',
    toastLightWarning: '#FFFAF3',
    toastBlue: '#1796C1',
    toastLightBlue: '#DDF6FF',
    notification: '#DC3545',
    quizGoodAnswer: '#00C851',
    quizBadAnswer: '#FF3547',
  },
  toast: {
    info: '#1796C1',
    infoBackground: '#F8FCFD',
    infoText: '#0E5A74',
    infoLoading: '#A2D5E6',
    warning: '#F4B900',
    warningBackground: '#FFFDF7',
    warningText: '#926F00',
    warningLoading: '#FBE399',
    success: '#00C851',
    successBackground: '#F7FDFA',
    successText: '#007831',
    successLoading: '#99E9B9',
    danger: '#DC3545',
    dangerBackground: '#FEF9F9',
    dangerText: '#842029',
    dangerLoading: '#F1AEB5',
  },
  labelsAndText: { default: '#32325D', labels: '#B2BBCB', blackText: '#22252A' },
  placeholder: { placeholder: '#DFE3EB', placeHolderImage: '#C9D2E0' },
  marketing: {
    pink: '#FB91A3',
    lightOrange: '#FFA168',
    red: '#EA6852',
    blue: '#3CB4E5',
    darkBlue: '#194F90',
    green: '#3BD4AE',
    orange: '#F09C00',
  },
  feedbackPopup: {
    background: '#EDEDFF',
    black: '#222222',
    grey: '#ABABAB',
    lightGrey: '#D8DAE1',
    overlay: 'rgba(21, 21, 21, 0.7)',
  },
  liveSessions: { background: '#EDEDFF', outline: '#D6D6FF', hashtagSession: '#4343AA' },
  pills: {
    upcoming: '#17A2B8',
    schedule: '#FFC107',
    registered: '#6C757D',
    finished: '#DC3545',
    confirmed: '#28A745',
  },
  boost: {
    linearGradient: ['#4D5CC9', '#BA8FD3', '#FFA8B7'] as const,
    progressBackground: '#9698DC',
    transparentWhite: 'rgba(255,255,255, 0.1)',
    backDrop: '#32305D',
  },
  /** The plain names are pale backgrounds, the "light" ones strong colours. */
  status: {
    error: '#FFEDEF',
    lightError: '#E4293A',
    info: '#DDF6FF',
    lightInfo: '#1796C1',
    warning: '#FFFAF3',
    lightWarning: '#F4B900',
  },
  /** The memorisation sessions. */
  domoscio: {
    icon: '#DADADA',
    shadow: '#1018280d',
    text: { darkBlue: '#222222', white: '#FFFFFF', captionsGrey: '#8290B4', disabledGrey: '#A7A7A7' },
    surface: {
      black: '#000000',
      white: '#FFFFFF',
      blue: '#EDF4FA',
      disabledGrey: '#F7F7F7',
      icon: '#A7A7A7',
      success: '#F0FCF7',
      error: '#FCF0F0',
    },
    borders: { subtleGrey: '#F3F3F7', success: '#32D296', error: '#DD2E2E' },
    status: { success: '#32D296', error: '#DD2E2E' },
  },
};

/**
 * Order and length decide who gets which colour: adding, removing or moving an entry changes the
 * avatars of existing people.
 */
const AVATAR_COLORS = [
  '#B71C1C',
  '#880E4F',
  '#4A148C',
  '#311B92',
  '#1A237E',
  '#0D47A1',
  '#01579B',
  '#006064',
  '#004D40',
  '#1B5E20',
  '#33691E',
  '#827717',
  '#F57F17',
  '#FF6F00',
  '#E65100',
  '#BF360C',
  '#3E2723',
  '#263238',
] as const;

/**
 * An array, not a string, so that `indexOf` compares whole letters. In a string "bc" would be
 * found at 1; here it is missing and counts as "a".
 */
const ALPHABET = [...'abcdefghijklmnopqrstuvwxyz'];
const HEX_COLOR = /^#([\da-f]{3}|[\da-f]{6})$/i;

type Channels = number[];

/** Red, green and blue from 0 to 255; nothing for a text that the toolkit cannot read as a colour. */
function readChannels(color: string): Channels | undefined {
  const value = processColor(color);
  // The number packs alpha, red, green and blue into eight bits each. For #32325D the lowest 24
  // bits are 32325D, so shifting by 16 and masking gives 0x32, which is 50. The masks also drop
  // the alpha and make a negative number harmless, as Android has signed ones.
  return typeof value === 'number' ? [(value >> 16) & 255, (value >> 8) & 255, value & 255] : undefined;
}

/**
 * Needs whole numbers from 0 to 255. The padding keeps two digits for small ones: 10 becomes "0a",
 * without which the text would be too short.
 */
const toHex = (channels: Channels): string =>
  `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`.toUpperCase();

/** Any readable colour as "#" and six digits, without its transparency. */
export function toHexColor(color: string): string | undefined {
  const channels = readChannels(color);
  return channels && toHex(channels);
}

/** Takes "#" and six digits only. */
export function backgroundColorOpacity(color: string, alpha = 1): string {
  // Cuts out the digits at 1, 3 and 5, so "#32325D" gives 50, 50 and 93. With only three digits
  // the last piece would be empty and parse to NaN.
  const channels = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));
  return `rgba(${[...channels, alpha].join(', ')})`;
}

/**
 * Judges only three or six hex digits; a name such as "black" or an rgb() text counts as not dark,
 * even though the toolkit could read it.
 */
export function isDarkColor(color: string): boolean {
  if (!HEX_COLOR.test(color)) return false;
  // The power of 2.2 turns stored channel values into approximate amounts of light, which can then
  // be added up.
  const [red = 0, green = 0, blue = 0] = (readChannels(color) ?? []).map((channel) => (channel / 255) ** 2.2);
  // Green weighs most because the eye is most sensitive to it. The weights add up to 1, so a grey
  // keeps its own value and white reaches 1.
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue < 0.5;
}

/** How far a channel can lie from the colour's lightness. */
const getSpread = (lightness: number): number => Math.min(lightness, 255 - lightness);

/** Adds `amount` tenths of its lightness to a colour; black, which has none, gets `amount` percent. */
export function lightenColor(color: string, amount = 5): string {
  const channels = readChannels(color);
  if (!channels) {
    console.warn('lightenColor: invalid color', color);
    return color;
  }
  // Lightness as in HSL, but from 0 to 255: #E60F7D has the channels 230, 15 and 125, hence (230 +
  // 15) / 2 = 122.5. With an amount of 3 the target is 122.5 * 1.3 = 159.25. Multiplying would
  // leave black at 0, so black gets its target directly: 12.75 for an amount of 5.
  const lightness = (Math.max(...channels) + Math.min(...channels)) / 2;
  const target = toHex(channels) === defaultColors.black ? (amount * 255) / 100 : lightness * (1 + amount / 10);
  // Keeps hue and saturation. Black and white have neither, and no spread to divide by.
  const ratio = getSpread(target) / (getSpread(lightness) || 1);
  // Moves each channel's distance from the old lightness to the new one, scaled. For #E60F7D and 3
  // the ratio is 95.75 / 122.5, about 0.78, so red becomes 159.25 + 107.5 * 0.78, rounded to 243.
  const lighter = channels.map((channel) => Math.round(target + (channel - lightness) * ratio));
  // A target above 255 puts the channels at or beyond 255, and cutting them off gives white.
  // Without the limits `toHex` would write three digits for a channel.
  return toHex(lighter.map((channel) => Math.min(Math.max(channel, 0), 255)));
}

/** What is no plain letter counts as "a". */
const getLetterIndex = (initial: string): number => Math.max(ALPHABET.indexOf(initial.toLowerCase()), 0);

/** The colour of a person's avatar. */
export function getColorByInitials(first: string, last: string): string {
  // Two letters add up to at most 50, and the remainder brings that into the list of 18: "É" and
  // "x" give 0 + 23, which ends at 5.
  const index = (getLetterIndex(first) + getLetterIndex(last)) % AVATAR_COLORS.length;
  return AVATAR_COLORS[index] ?? AVATAR_COLORS[0];
}
