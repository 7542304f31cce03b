/*
 * Shows the download card in its dashboard layout, with title, picture address and value taken
 * from knobs.
 */
import { CARD_DOWNLOAD_TYPES } from '@/components/cards/TRCardDownload/layouts';
import { TRCardDownload } from '@/components/cards/TRCardDownload/TRCardDownload';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';
import { getCoursePicture } from '../samplePictures';

const group: StoryGroup = {
  name: 'CardDownload',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      // The picture address is itself a text knob that starts with getCoursePicture(), so another
      // image can be tried by typing its URL. The card type is fixed.
      render: () => {
        const { text, number } = useKnobs();
        return (
          <TRCardDownload
            title={text('Title', 'Training Boost')}
            imageUri={text('Image URL', getCoursePicture())}
            value={number('Value', 10)}
            onPress={doNothing}
            cardType={CARD_DOWNLOAD_TYPES.CARD_DOWNLOAD_DASHBOARD}
          />
        );
      },
    },
  ],
};

export default group;
