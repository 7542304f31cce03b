import { HaloedBoostEmblem } from './HaloedBoostEmblem';
import { Picture, type PictureProps } from './Picture';

/** The mark of the boost, whose halos run past the right edge. */
export const BoostCardIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 106, height: 132 }} properties={properties}>
    {() => <HaloedBoostEmblem place={66} radius={40.765} halos={[63.559, 51.912]} />}
  </Picture>
);
