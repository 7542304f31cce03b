import { Picture, type PictureProps } from './Picture';
import { PimHead } from './PimHead';

/** The head of the bot that recommends courses. */
export const PimIcon = (properties: PictureProps) => (
  <Picture canvas={{ width: 28, height: 24 }} properties={properties}>
    {(id) => <PimHead id={id} />}
  </Picture>
);
