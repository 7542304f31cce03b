import { createContext } from 'react';

/** The language that all texts on screen have. */
export const TextsLanguage = createContext('');
