/*
 * Shows the labelled checkbox unticked and ticked, with the state fixed by each variant.
 */
import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';

/**
 * Shared by both variants; since onPress does nothing, pressing a box does not change its selected
 * value.
 */
const props = { size: 25, label: 'Label', onPress: doNothing };

const group: StoryGroup = {
  name: 'CheckboxWithLabel',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'checkbox unticked', render: () => <TRCheckboxWithLabel {...props} selected={false} /> },
    { name: 'checkbox ticked', render: () => <TRCheckboxWithLabel {...props} selected /> },
  ],
};

export default group;
