/*
 * Shows the action toolbar idle, loading and disabled as three variants of one story group, each
 * placed inside CenterView.
 */
import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';

/**
 * Spread into each variant before its own flag, so the variants differ only in isLoading or
 * isDisabled.
 */
const props = { backText: 'back', onBackPress: doNothing, buttonText: 'send', onButtonPress: doNothing };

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
