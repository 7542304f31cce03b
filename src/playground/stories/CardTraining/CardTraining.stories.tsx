/*
 * Shows the training card for a training object assembled from knobs, with further knobs for the
 * card's layout type and width flags.
 */
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import { TrainingTypes } from '@/modules/catalog/constants';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';
import { getCoursePicture } from '../samplePictures';

const group: StoryGroup = {
  name: 'CardTraining',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      // The knobs fall into two sets: those that build the training itself and those that set how
      // the card presents it.
      render: () => {
        const { text, number, boolean, select } = useKnobs();
        // Rebuilt on every render from the current knob values; id and image have no knob.
        // Progress is limited to 0 through 100, while score is given no bounds. Educational time
        // is text, '30', not a number.
        const training = {
          educationalTime: text('Educational Time', '30'),
          image: getCoursePicture(),
          title: text('Title', 'Training Card'),
          id: 789,
          type: select('Type', TrainingTypes, 'blended'),
          progress: number('Progress', 30, { min: 0, max: 100 }),
          isRecommended: boolean('Recommended', true),
          isFavorite: boolean('Favorite', true),
          score: number('Score', 50),
          disabled: boolean('Disabled', false),
        };
        return (
          <TRCardTraining
            training={training}
            cardType={select('Card Type', CardTrainingTypes, CardTrainingTypes.CARD_TRAINING_CATALOG)}
            flexWidth={boolean('Flex Width', false)}
            standardWidth={boolean('Standard Width', false)}
            onPress={doNothing}
            onLongPress={doNothing}
          />
        );
      },
    },
  ],
};

export default group;
