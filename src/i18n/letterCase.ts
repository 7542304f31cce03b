import { i18n } from './i18n';

// By the rules of the interface's language: a Turkish "i" keeps its dot.

export const toCapitals = (text: string): string => text.toLocaleUpperCase(i18n.locale);

export const toSmallLetters = (text: string): string => text.toLocaleLowerCase(i18n.locale);
