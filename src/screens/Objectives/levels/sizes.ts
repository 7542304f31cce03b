import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';

/** Points by which a list is scrolled down until the levels above it are small. */
export const COLLAPSE_DISTANCE = 120;

const { GRIDx1 } = Metrics;

export const PICTURE_SIZE = 17 * GRIDx1;
export const STAR_SIZE = 4 * GRIDx1;

/** Of what stands below each other, in points. */
export const HEIGHTS = {
  padding: 5 * GRIDx1,
  /** The star overlaps the picture by half. */
  pictures: PICTURE_SIZE + STAR_SIZE / 2,
  titleMargin: GRIDx1,
  title: fontsScales.xl.lineHeight,
  points: fontsScales.default.lineHeight,
  gap: 2 * GRIDx1,
  bar: 20,
  notes: 28,
};

/** What is left of the pictures, the title and the bar. */
export const SMALL = { pictures: 0.5, title: fontsScales.m.fontSize / fontsScales.xl.fontSize, bar: 0.5 };

const { pictures, titleMargin, title, points, bar, notes } = HEIGHTS;

/** Of the whole block: what comes in its place keeps the lists below where they are. */
export const BLOCK_HEIGHT = 2 * HEIGHTS.padding + pictures + titleMargin + title + points + HEIGHTS.gap + bar + notes;

/** By how much each part moves up, in points, as those above it get smaller. */
const titleRise = (1 - SMALL.pictures) * pictures + titleMargin;
const pointsRise = titleRise + (1 - SMALL.title) * title;
const barRise = pointsRise + points;
export const RISES = { title: titleRise, points: pointsRise, bar: barRise, notes: barRise + (1 - SMALL.bar) * bar };

/** By how much the levels get smaller as a whole. */
export const LOST_HEIGHT = RISES.notes + notes;
