/*
 * Shows the icon checkbox with its size, colours, border and selected state driven by knobs.
 */
import { TRCheckboxWithIcon } from '@/components/fields/TRCheckboxWithIcon/TRCheckboxWithIcon';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

/**
 * Default for both the selected and the unselected colour, so the two states start in the same
 * colour until a knob is changed.
 */
const { black } = defaultColors.feedbackPopup;

const group: StoryGroup = {
  name: 'CheckboxWithIcon',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      // The selected state comes from the boolean knob, as no press handler is passed.
      render: () => {
        const { boolean, color, number } = useKnobs();
        return (
          <TRCheckboxWithIcon
            size={number('Size', 40)}
            selected={boolean('Is selected?', false)}
            color={color('Not selected color', black)}
            selectedColor={color('Selected color', black)}
            borderRadius={number('Border radius', 4)}
            borderWidth={number('Border width', 1)}
          />
        );
      },
    },
  ],
};

export default group;
