import { BoostEmblem, PINK_EMBLEM } from './BoostEmblem';
import { Picture, type PictureProps } from './Picture';

/** The mark of the boost alone. */
export const BoostFinishIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 91, height: 90 }} properties={properties}>
    {() => <BoostEmblem x={45.5} y={45} radius={45} colors={PINK_EMBLEM} />}
  </Picture>
);
