/*
 * Supplies the shared colours of chosen and unchosen answers, which swap black and white.
 */
import { defaultColors } from '@/theme/colors';

const { feedbackPopup, foundations } = defaultColors;

const box = { borderWidth: 1, borderColor: feedbackPopup.black } as const;

const PLAIN = { box: { ...box, backgroundColor: foundations.white }, text: { color: feedbackPopup.black } } as const;

/**
 * Only this look sets a text `type`, so spreading `text` also makes the answer bold.
 */
const CHOSEN = {
  box: { ...box, backgroundColor: feedbackPopup.black },
  text: { color: foundations.white, type: 'bold' },
} as const;

/** How an answer looks, and its text. */
export const optionLook = (isChosen: boolean) => (isChosen ? CHOSEN : PLAIN);
