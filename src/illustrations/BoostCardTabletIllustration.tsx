import { HaloedBoostEmblem } from './HaloedBoostEmblem';
import { Picture, type PictureProps } from './Picture';

/** The mark of the boost, whole. */
export const BoostCardTabletIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 141, height: 141 }} properties={properties}>
    {() => <HaloedBoostEmblem place={70.5} radius={43.544} halos={[67.926, 55.485]} />}
  </Picture>
);
