/*
 * Shows one card item with a title, a subtitle and two icon-and-label entries, all with fixed
 * content.
 */
import { TRCardItem } from '@/components/cards/TRCardItem/TRCardItem';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

const group: StoryGroup = {
  name: 'CardItem',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    {
      name: 'default card',
      // Half of GRIDx3 goes above and half below, so the two margins add up to one full GRIDx3 of
      // vertical space.
      render: () => (
        <TRCardItem
          title="Title"
          subtitle="subtitle"
          data={[
            { iconName: 'fa-solid fa-graduation-cap', text: 'label' },
            { iconName: 'calendar', text: 'label' },
          ]}
          containerStyle={{ marginTop: Metrics.GRIDx3 / 2, marginBottom: Metrics.GRIDx3 / 2 }}
          onPress={doNothing}
        />
      ),
    },
  ],
};

export default group;
