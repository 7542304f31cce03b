/*
 * Shows the button twice: once with text, colour, type and disabled state driven by knobs, and
 * once fixed in its disabled state.
 */
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { action } from '@/playground/actions';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

const group: StoryGroup = {
  name: 'Button',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'with text',
      notes: '<Button text="My button" />',
      // The select knob takes an object of label to value, and its default is a value: 'full', not
      // the label 'Full'. Presses are written to the console.
      render: () => {
        const { text, boolean, color, select } = useKnobs();
        return (
          <TRButton
            text={text('Title', 'Press')}
            disabled={boolean('Disabled', false)}
            color={color('Color', defaultColors.primary)}
            type={select('Type', { Wire: 'wire', Full: 'full' }, 'full')}
            onPress={console.log}
          />
        );
      },
    },
    {
      name: 'is disabled',
      // Here onPress is the handler that action returns for 'clicked-emoji'.
      render: () => <TRButton text="Button is disabled" onPress={action('clicked-emoji')} disabled />,
    },
  ],
};

export default group;
