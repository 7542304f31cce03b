/*
 * Shows the avatar in two states, one with a portrait and editable names, the other with no
 * picture at all.
 */
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { getPortrait } from '../samplePictures';

const group: StoryGroup = {
  name: 'Avatar',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'display avatar',
      // The picture comes from getPortrait and has no knob, so just the two name parts can be
      // edited.
      render: () => {
        const { text } = useKnobs();
        return (
          <TRAvatar
            width={120}
            imageUrl={getPortrait()}
            firstName={text('First Name', 'First Name')}
            lastName={text('Last Name', 'Last Name')}
          />
        );
      },
    },
    {
      name: 'display when theres no photo',
      // Leaving out imageUrl is what makes this the no-photo case; the names stay fixed.
      render: () => <TRAvatar width={120} firstName="Nour" lastName="Lindqvist" />,
    },
  ],
};

export default group;
