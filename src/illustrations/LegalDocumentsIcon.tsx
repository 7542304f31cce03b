/*
 * Hands one card's colours, glyph and dots to ProfileCardPicture, which does the drawing.
 */
import type { PictureProps } from './Picture';
import { ProfileCardPicture } from './ProfileCardPicture';

/**
 * After the z, the relative m counts from the start of the page, 16.1 10.3, so the folded corner
 * starts at 24.7 10.7.
 */
const GLYPH =
  'M16.1 10.3h7.1v5.9a1.4 1.4 0 0 0 1.4 1.4h5.8v13.2a2.9 2.9 0 0 1-2.9 2.9h-11.4a2.9 2.9 0 0 1-2.9-2.9v-17.6a2.9 2.9 0 0 1 2.9-2.9zm8.6 .4l5.3 5.4h-3.3a2 2 0 0 1-2-2z';

/**
 * ProfileCardPicture takes cx as the key, so no two dots may share one.
 */
const DOTS = [
  { cx: 37.65, cy: 22.08, r: 1.375 },
  { cx: 7.36, cy: 26.43, r: 0.733 },
  { cx: 29.3, cy: 6.81, r: 0.687 },
];

/** A page with a folded corner. */
export const LegalDocumentsIcon = (properties: PictureProps) => (
  <ProfileCardPicture properties={properties} disc="#A4DEEB" glyph={GLYPH} shadow={{ fill: '#81CDE0' }} dots={DOTS} />
);
