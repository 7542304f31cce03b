import { getStore } from '@/store/current';

/** The languages of the interface. */
export const labels = [
  { value: 'fr-FR', label: 'French', nativeName: 'Français' },
  { value: 'en-US', label: 'English', nativeName: 'English' },
  { value: 'zh-CN', label: 'Chinese', nativeName: '中文' },
  { value: 'es-ES', label: 'Spanish', nativeName: 'Español' },
  { value: 'ar-SA', label: 'Arabic', nativeName: 'العربية' },
  { value: 'pt-PT', label: 'Portuguese', nativeName: 'Português' },
  { value: 'ru-RU', label: 'Russian', nativeName: 'Русский' },
  { value: 'ja-JP', label: 'Japanese', nativeName: '日本語' },
  { value: 'de-DE', label: 'German', nativeName: 'Deutsch' },
  { value: 'it-IT', label: 'Italian', nativeName: 'Italiano' },
  { value: 'nl-NL', label: 'Dutch', nativeName: 'Nederlands' },
  { value: 'th-TH', label: 'Thai', nativeName: 'ไทย' },
  { value: 'pl-PL', label: 'Polish', nativeName: 'Polski' },
  { value: 'bg-BG', label: 'Bulgarian', nativeName: 'Български' },
  { value: 'cs-CZ', label: 'Czech', nativeName: 'Čeština' },
  { value: 'el-GR', label: 'Greek', nativeName: 'Ελληνικά' },
  { value: 'ko-KR', label: 'Korean', nativeName: '한국어' },
  { value: 'tr-TR', label: 'Turkish', nativeName: 'Türkçe' },
  { value: 'vi-VN', label: 'Vietnamese', nativeName: 'Tiếng Việt' },
  { value: 'sr-RS', label: 'Serbian', nativeName: 'Српски' },
  { value: 'pt-BR', label: 'Portuguese (Brazil)', nativeName: 'Português (Brasil)' },
  { value: 'uk-UA', label: 'Ukrainian', nativeName: 'Українська' },
  { value: 'no-NO', label: 'Norwegian', nativeName: 'Norsk' },
];

export const allowedLocales = labels.map(({ value }) => value);

export const defaultLocale = 'en-US';

/** "pt-BR" is only ever chosen by its whole tag. */
export const defaultTagByLanguage: Record<string, string | undefined> = Object.fromEntries(
  allowedLocales.filter((tag) => tag !== 'pt-BR').map((tag) => [tag.slice(0, 2), tag]),
);

const RTL_LANGUAGES = ['ar'];

/** The supported locale for any language tag. A language that the company offers stays as it is. */
export function checkLocale(tag?: string | null): string {
  if (!tag) return defaultLocale;
  const offered = Object.values(getStore()?.getState().settings.languages ?? {});
  if (allowedLocales.includes(tag) || offered.some(({ value }) => value === tag)) return tag;
  return defaultTagByLanguage[tag.slice(0, 2)] ?? defaultLocale;
}

export const isRTLLocale = (tag: string): boolean => RTL_LANGUAGES.includes(tag.slice(0, 2));
