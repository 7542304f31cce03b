import { BoostEmblem } from './BoostEmblem';
import { Picture, type PictureProps } from './Picture';

const PALE = { disc: 'none', dots: '#F1F7FC', shadow: '#E4EFF9', bolt: '#F1F8FF' };

/** The bolt of the boost, large and pale, to lie behind a page. */
export const BoostBackgroundIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 213, height: 220 }} properties={properties}>
    {() => <BoostEmblem x={98.7} y={116.98} radius={164.5} colors={PALE} />}
  </Picture>
);
