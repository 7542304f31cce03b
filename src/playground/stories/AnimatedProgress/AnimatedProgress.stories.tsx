/*
 * Shows the animated progress circle with its size, colours, text and timing wired to knobs, so
 * one variant covers many looks.
 */
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { TRAnimatedProgress } from '@/screens/Boost/cards/TRAnimatedProgress';
import { defaultColors } from '@/theme/colors';

/**
 * Theme palettes supply the colour defaults below, so the story starts out in the app's own
 * colours.
 */
const { foundations, placeholder, labelsAndText } = defaultColors;

const group: StoryGroup = {
  name: 'AnimatedProgress',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      // Each knob call pairs a label with a default: the circle starts at 120 in size, 50 percent
      // and a 2000 duration.
      render: () => {
        const { number, color, boolean } = useKnobs();
        return (
          <TRAnimatedProgress
            size={number('Circle size', 120)}
            percentage={number('Percentage', 50)}
            width={number('Width', 6)}
            color={color('Color', foundations.white)}
            backgroundColor={color('Background color', placeholder.placeholder)}
            textColor={color('Text color', labelsAndText.labels)}
            duration={number('Animation duration', 2000)}
            showText={boolean('Show text', true)}
          />
        );
      },
    },
  ],
};

export default group;
