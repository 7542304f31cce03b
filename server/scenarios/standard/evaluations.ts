import { inStory } from '../../dates';
import type { Evaluation } from '../types';

export const HOW_WAS_IT: Evaluation = {
  id: 21,
  name: 'How was it?',
  type: 'hot',
  date: inStory('2026-03-02 08:15:00'),
  questions: [
    {
      id: 211,
      type: 'evaluation',
      question: '<p>How do you like this course?</p>',
      isMandatory: true,
      votes: { 10: 1, 9: 2, 8: 4, 5: 1 },
    },
    {
      id: 212,
      type: 'survey',
      question: '<p>Would you recommend it?</p>',
      isMandatory: false,
      choices: { 1: 'Yes', 2: 'No' },
      votes: { 1: 6, 2: 2 },
    },
    { id: 213, type: 'openchoice', question: '<p>What did you miss?</p>', isMandatory: false, votes: {} },
  ],
};

export const THREE_MONTHS_LATER: Evaluation = {
  id: 22,
  name: 'Three months later',
  type: 'cold',
  date: inStory('2026-03-05 08:00:00'),
  questions: [
    {
      id: 221,
      type: 'evaluation',
      question: '<p>How often has it helped you?</p>',
      isMandatory: false,
      votes: { 7: 3, 3: 1 },
    },
  ],
};
