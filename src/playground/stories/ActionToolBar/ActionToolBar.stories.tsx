import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { ignore } from '@/playground/actions';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

const props = { backText: 'back', onBackPress: ignore, buttonText: 'send', onButtonPress: ignore };

const group: StoryGroup = {
  name: 'ActionToolBar',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'with text', render: () => <TRActionToolBar {...props} isLoading={false} /> },
    { name: 'is loading', render: () => <TRActionToolBar {...props} isLoading /> },
    { name: 'is disabled', render: () => <TRActionToolBar {...props} isDisabled /> },
  ],
};

export default group;
