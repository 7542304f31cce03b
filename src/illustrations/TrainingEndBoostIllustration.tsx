import { HaloedBoostEmblem } from './HaloedBoostEmblem';
import { Picture, type PictureProps } from './Picture';

/** The mark of the boost, cut off by the corner of its card. */
export const TrainingEndBoostIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 95, height: 87 }} properties={properties}>
    {() => <HaloedBoostEmblem place={58} radius={35.824} halos={[55.794, 45.559]} />}
  </Picture>
);
