import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { ignore } from '@/playground/actions';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const props = { size: 25, label: 'Label', onPress: ignore };

const group: StoryGroup = {
  name: 'CheckboxWithLabel',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'checkbox unticked', render: () => <TRCheckboxWithLabel {...props} selected={false} /> },
    { name: 'checkbox ticked', render: () => <TRCheckboxWithLabel {...props} selected /> },
  ],
};

export default group;
