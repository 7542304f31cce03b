import { inStory } from '../../dates';
import type { AssessedSkill, Assessment } from '../types';

const NEWCOMER = 8;
const REGULAR = 17;

const range = (length: number): number[] => Array.from({ length }, (_, index) => index);

type Line = [criterion: string, comment: string];

/** One a week, the newest first. */
const assess = (firstId: number, lines: Line[]): Assessment[] =>
  lines.map(([criterion, comment], index) => ({
    id: firstId + index,
    assessorId: index % 2 === 0 ? NEWCOMER : REGULAR,
    date: inStory(new Date(Date.UTC(2026, 1, 27 - 7 * index, 9, 30)).toISOString()),
    criterion,
    comment,
  }));

const WASHING: Line[] = [
  ['Long enough', 'Thirty seconds, every time. The thumbs were not forgotten.'],
  ['With soap', 'Now and then the soap is left out when somebody calls.'],
  ['Before the work', ''],
  ['', 'A good start.'],
];

/** What trainers say of the learner, by course. */
export const SKILLS: Record<number, AssessedSkill[]> = {
  107: [
    { id: 301, title: 'Washing hands', assessments: assess(3001, WASHING) },
    {
      id: 302,
      title: 'Tidying up',
      assessments: assess(3011, [['At the end of the day', 'Nothing was left lying about.']]),
    },
  ],
  146: range(26).map((index) => {
    const count = index === 0 ? 25 : 1;
    return {
      id: 401 + index,
      title: `Skill ${index + 1}`,
      // Nobody has looked at this one yet.
      assessments:
        index === 23
          ? []
          : assess(
              4001 + 100 * index,
              range(count).map((place) => [`Talk ${place + 1}`, 'Asks, listens, and asks again.']),
            ),
    };
  }),
};
