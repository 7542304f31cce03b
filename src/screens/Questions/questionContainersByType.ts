import type { ComponentType } from 'react';
import { QuestionType } from '@/modules/questions/constants';
import type { QuestionType as Kind } from '@/modules/questions/types';
import { DDropQuestionContainer } from './containers/DDropQuestionContainer';
import { DragWordsQuestionContainer } from './containers/DragWordsQuestionContainer';
import { FillBlanksQuestionContainer } from './containers/FillBlanksQuestionContainer';
import { ImageHotSpotQuestionContainer } from './containers/ImageHotSpotQuestionContainer';
import { MChoicesQuestionContainer } from './containers/MChoicesQuestionContainer';
import { OpenQQuestionContainer } from './containers/OpenQQuestionContainer';
import { PollQuestionContainer } from './containers/PollQuestionContainer';
import { RatingQuestionContainer } from './containers/RatingQuestionContainer';
import { RWrongQuestionContainer } from './containers/RWrongQuestionContainer';
import type { QuestionContainerProps } from './types';

/** A new kind of question is a line here. */
export const questionContainersByType: { [Type in Kind]?: ComponentType<QuestionContainerProps> } = {
  [QuestionType.OpenQuestion]: OpenQQuestionContainer,
  [QuestionType.MultipleChoice]: MChoicesQuestionContainer,
  [QuestionType.DragTheWords]: DragWordsQuestionContainer,
  [QuestionType.FillInTheBlanks]: FillBlanksQuestionContainer,
  [QuestionType.DragAndDrop]: DDropQuestionContainer,
  [QuestionType.ImageHotSpot]: ImageHotSpotQuestionContainer,
  [QuestionType.YesNo]: RWrongQuestionContainer,
  [QuestionType.Poll]: PollQuestionContainer,
  [QuestionType.Rating]: RatingQuestionContainer,
};
