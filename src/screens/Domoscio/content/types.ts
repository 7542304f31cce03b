import type { TextStyle } from 'react-native';

/** What pictures and formulas are drawn by: the text around them, and what its owner wants. */
export interface AdditionalOptions {
  hasImageInHtml: boolean;
  hasTextInHtml: boolean;
  /** The text is a choice, or one of a pair. */
  isPropositionLayout: boolean;
  isFullWidth?: boolean;
  status?: string;
  textAlign?: TextStyle['textAlign'];
  isDnD?: boolean;
  maxLines?: number;
}
