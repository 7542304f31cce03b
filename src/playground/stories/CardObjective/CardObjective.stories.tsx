/*
 * Shows the objective card with its title, picture and progress taken from knobs, and presses
 * ignored.
 */
import { TRCardObjective } from '@/components/courses/TRCardObjective/TRCardObjective';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';
import { getPortrait } from '../samplePictures';

const group: StoryGroup = {
  name: 'CardObjective',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    {
      name: 'default card',
      // The id is a fixed 1, as just one card is drawn. Progress starts at 50, and its knob is
      // given no minimum or maximum.
      render: () => {
        const { text, number } = useKnobs();
        return (
          <TRCardObjective
            id={1}
            title={text('Title', 'Title')}
            onPress={doNothing}
            imageUrl={text('Image Url', getPortrait())}
            progress={number('Progress', 50)}
          />
        );
      },
    },
  ],
};

export default group;
