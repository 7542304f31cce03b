import { type IconName, OUTLINES } from '@/theme/icons/names';

const isIconName = (name: string): name is IconName => OUTLINES.has(name);

/** What is being typed is no icon yet. */
export const toIconName = (typed: string, usual: IconName): IconName => (isIconName(typed) ? typed : usual);
