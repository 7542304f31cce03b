import type { ComponentType } from 'react';
import type { PictureProps } from '@/illustrations/Picture';

/** For a picture that is loaded when it is first shown: whoever shows it can do without. */
export const orNoPicture = (
  picture: Promise<ComponentType<PictureProps>>,
): Promise<{ default: ComponentType<PictureProps> }> =>
  picture.then(
    (Picture) => ({ default: Picture }),
    () => ({ default: () => null }),
  );
