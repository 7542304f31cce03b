import { defaultColors } from '@/theme/colors';

/** Milliseconds in which the wave passes the window. */
export const DURATION = 1500;

const { placeholder, placeHolderImage } = defaultColors.placeholder;

/** From its front to its back. */
export const COLORS = [placeholder, placeHolderImage, placeholder] as const;
