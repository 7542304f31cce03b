/*
 * Shows the loader with no props passed, inside CenterView, as the group's single variant.
 */
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const group: StoryGroup = {
  name: 'Loader',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <TRLoader /> }],
};

export default group;
