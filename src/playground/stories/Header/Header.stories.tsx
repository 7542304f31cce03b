/*
 * Shows the page header with a title alone and with a bell button on its right side.
 */
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

/**
 * One element, created at import and reused on each render. The icon carries no text, so
 * aria-label gives the button its spoken name. marginEnd follows the layout direction: right in
 * left-to-right, left in right-to-left.
 */
const bell = (
  <TRTouchableOpacity role="button" aria-label="Notifications" onPress={doNothing}>
    <TRIcon name="fa-solid fa-bell" color={defaultColors.grey.medium} size={20} style={{ marginEnd: Metrics.GRIDx2 }} />
  </TRTouchableOpacity>
);

const group: StoryGroup = {
  name: 'Header',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'default', render: () => <TRHeader title="Header" /> },
    { name: 'with right button', render: () => <TRHeader title="Header" headerRight={bell} /> },
  ],
};

export default group;
