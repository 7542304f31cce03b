import type { AskBeforeClosing } from './types';

/** A device ends its apps without a word to anybody. */
export const askBeforeClosing: AskBeforeClosing = () => undefined;
