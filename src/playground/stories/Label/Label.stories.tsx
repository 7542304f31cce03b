/*
 * Shows the label component with one fixed text, placed inside CenterView; nothing about it is
 * adjustable.
 */
import { TRLabel } from '@/components/cards/TRLabel/TRLabel';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const group: StoryGroup = {
  name: 'Label',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <TRLabel content="Label" /> }],
};

export default group;
