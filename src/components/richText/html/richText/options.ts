import { createContext } from 'react';

export interface RichTextOptions {
  /** Of the text, and of its pictures and films. */
  width: number;
  isQuizStep: boolean;
  shouldAdjustImages: boolean;
  shouldNavigateToImageOnPress: boolean;
  shouldLoadOnMount: boolean;
  onLinkPress: (address: string) => void;
}

/** What the tags of one text are drawn by. */
export const OptionsContext = createContext<RichTextOptions>({
  width: 0,
  isQuizStep: false,
  shouldAdjustImages: false,
  shouldNavigateToImageOnPress: false,
  shouldLoadOnMount: false,
  onLinkPress: () => undefined,
});
