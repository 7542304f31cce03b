/*
 * Shows the form input with no props passed, so what appears is the component's own default state.
 */
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const group: StoryGroup = {
  name: 'FormInput',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'regular input', render: () => <TRFormInput /> }],
};

export default group;
