import type { ComponentProps } from 'react';
import type { BoostTraining } from '@/modules/boost/types';
import { openConfiguration } from '../openBoost';
import { TRBoostCardItem } from './TRBoostCardItem';
import { COLUMNS } from './useColumnWidth';

interface TrainingCardProps extends Pick<ComponentProps<typeof TRBoostCardItem>, 'testID'> {
  training: BoostTraining;
  /** Its column's, as `useColumnWidth` tells it once for all cards of the page. */
  width: number | undefined;
}

/** A course in the columns of a page. It leads to the choice of time. */
export function TrainingCard({ training, width, testID }: TrainingCardProps) {
  const { title, imgUrl, bestScore, questionsToReviewIds } = training;
  return (
    <TRBoostCardItem
      title={title}
      imageUrl={imgUrl}
      bestScore={bestScore}
      valueToReview={questionsToReviewIds.length}
      haveMinHeight={COLUMNS > 1}
      cardContainer={width ? { width } : WHOLE}
      onPress={() => openConfiguration(training)}
      testID={testID}
    />
  );
}

const WHOLE = { width: '100%' } as const;
