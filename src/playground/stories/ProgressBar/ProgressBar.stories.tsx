/*
 * Shows the progress bar with no props passed, so it appears in its own default state.
 */
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const group: StoryGroup = {
  name: 'ProgressBar',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <TRProgressBar /> }],
};

export default group;
