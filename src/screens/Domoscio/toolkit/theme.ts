import { domToolkit, domToolkitRN } from './styles/domToolkit';

/** Colours, by the names of the classes that take them. */
export type DomTheme = Readonly<Record<string, string | undefined>>;

export const INITIAL_THEME = {
  domBgPrimary: '#005eb8',
  domTextPrimary: '#005eb8',
  domBorderPrimary: '#005eb8',
} satisfies DomTheme;

const PROPERTIES = [
  ['Bg', 'backgroundColor'],
  ['Text', 'color'],
  ['Border', 'borderColor'],
] as const;

const toClass = ([name, value]: [string, string | undefined]) => {
  const property = PROPERTIES.find(([part]) => name.includes(part))?.[1];
  return [name, property ? { [property]: value } : value] as const;
};

export const formatTheme = (theme: DomTheme) => Object.fromEntries(Object.entries(theme).map(toClass));

/** The classes in the theme's main colours. */
export const initTheme = (theme: DomTheme = {}) => ({
  ...domToolkit,
  ...formatTheme(Object.fromEntries(Object.entries(theme).filter(([name]) => name in INITIAL_THEME))),
});

export const isThemeValid = (theme: DomTheme = {}): boolean => 'domBgPrimary' in theme;

export function getColors(theme: DomTheme): { primary?: string } {
  if (Object.keys(theme).length === 0) return {};
  const [color] = theme.domBgPrimary?.match(/[\da-f]{6}/i) ?? [];
  return { primary: `#${color ?? '000'}` };
}

/** The classes that the navigator hands to all screens. */
export function createClasses(theme: DomTheme) {
  const [, backgroundColor] = Object.entries(theme).find(([name]) => name.includes('Primary')) ?? [];
  return {
    ...(isThemeValid(theme) ? initTheme(theme) : domToolkit),
    ...domToolkitRN,
    domProgressPassed: { ...domToolkit.domProgressPassed, backgroundColor },
  };
}

/** The same while a component is drawn. */
export const useDomToolkit = createClasses;

interface PartnerColors {
  mqb_primary_color?: string;
  mqb_secondary_color?: string;
  mqb_tertiary_color?: string;
}

/** A theme in the colours that the partner knows the company by. */
export function parametersToTheme({
  mqb_primary_color,
  mqb_secondary_color,
  mqb_tertiary_color,
}: PartnerColors = {}): DomTheme {
  const primary = mqb_primary_color || INITIAL_THEME.domBgPrimary;
  return {
    domBgPrimary: primary,
    domTextPrimary: primary,
    domBorderPrimary: primary,
    domBgSecondary: mqb_secondary_color,
    domTextSecondary: mqb_secondary_color,
    domBorderSecondary: mqb_secondary_color,
    domBgTertiary: mqb_tertiary_color,
    domTextTertiary: mqb_tertiary_color,
    domBorderTertiary: mqb_tertiary_color,
  };
}
