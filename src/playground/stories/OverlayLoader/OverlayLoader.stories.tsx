/*
 * Shows the overlay loader with its show flag switched on, as the group's single variant.
 */
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const group: StoryGroup = {
  name: 'OverlayLoader',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <TROverlayLoader show /> }],
};

export default group;
