/*
 * Shows the card around a short and a long text, to check how it grows with its content. Both
 * variants go through one helper, so they differ in nothing but the text.
 */
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRCard } from '@/components/cards/TRCard/TRCard';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

/**
 * Several sentences long, so that the text has to wrap over multiple lines inside the card.
 */
const LONG_TEXT =
  'Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed do eiusmod tempor incididunt ut labore et dolore magna aliqua. Ut enim ad minim veniam, quis nostrud exercitation ullamco laboris nisi ut aliquip ex ea commodo consequat. Duis aute irure dolor in reprehenderit in voluptate velit esse cillum dolore eu fugiat nulla pariatur. Excepteur sint occaecat cupidatat non proident, sunt in culpa qui officia deserunt mollit anim id est laborum.';

/**
 * The margins sit on the text, not on the card; CARD_PADDING sets the sides and GRIDx1 the top and
 * bottom.
 */
const show = (text: string) => (
  <TRCard title="My title" onPress={doNothing}>
    <TRStyledText style={{ marginHorizontal: Metrics.CARD_PADDING, marginVertical: Metrics.GRIDx1 }}>
      {text}
    </TRStyledText>
  </TRCard>
);

const group: StoryGroup = {
  name: 'Card',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'wrap content', render: () => show('Loren Ipsun') },
    { name: 'wrap content with long text', render: () => show(LONG_TEXT) },
  ],
};

export default group;
