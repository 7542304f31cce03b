/*
 * Shows the icon link bare and inside a card-styled container.
 */
import type { ComponentProps } from 'react';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRIconLink } from '@/components/cards/TRIconLink/TRIconLink';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

/**
 * The annotation checks iconName against the component's own prop type; without it the literal
 * would widen to string.
 */
const link: ComponentProps<typeof TRIconLink> = {
  title: 'Title',
  iconName: 'fa-solid fa-down-to-bracket',
  onPress: doNothing,
};

const group: StoryGroup = {
  name: 'IconLink',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    { name: 'default', render: () => <TRIconLink {...link} /> },
    {
      name: 'with a card container',
      // In a style array later entries win, so this padding replaces any padding set by the card
      // style.
      render: () => <TRIconLink {...link} containerStyle={[cardButtonStyles.card, { padding: Metrics.GRIDx3 }]} />,
    },
  ],
};

export default group;
