import { inStory } from '../../dates';
import type { Review } from '../types';

type Line = [firstname: string, lastname: string, title: string, content: string];

/** The newest first. */
const LINES: Line[] = [
  ['Ines', 'Duarte', 'Worth the time', 'The examples come from our own halls. I knew every corner.'],
  ['Tomas', 'Berg', 'Good', 'Short, and to the point.'],
  ['Dina', 'Petrov', 'Thank you', 'Now I know whom to ask.'],
  ['Dina', 'Petrov', 'Thank you', 'We talked about it at lunch for a week.'],
  ['Amara', 'Diallo', 'Clear', 'I did it on the train, in three parts.'],
  ['Jonas', 'Weber', 'More of this', 'A second part would be welcome.'],
  ['Mei', 'Tanaka', 'Useful', 'I have used it the very next day.'],
  ['Pablo', 'Reyes', 'Fine for beginners', 'After ten years in the job there was little that I did not know.'],
  ['Hanna', 'Virtanen', 'A bit fast', 'I had to go back twice. The film helped.'],
  ['Omar', 'Haddad', 'Well told', 'The questions in between keep one awake.'],
  ['Julia', 'Novak', 'For everybody', 'Even our apprentices stayed to the end.'],
  ['Piet', 'de Vries', 'Good pictures', 'I have hung the last one above my desk.'],
  ['Aylin', 'Kaya', 'Honest', 'It also says what went wrong last year.'],
  ['Sean', 'Murphy', 'Long', 'Half of it would do.'],
  ['Nadia', 'Rossi', 'Made me think', 'We have changed two things since.'],
  ['Erik', 'Lund', 'Right level', 'Neither too easy nor too hard.'],
  ['Lucia', 'Ferrari', 'Friendly', 'Nobody is blamed, and everybody learns something.'],
  ['Anton', 'Melnyk', 'Useful list', 'I have printed the list, and it hangs in the van.'],
  ['Chloe', 'Martin', 'Well made', 'It works on a phone, even with gloves.'],
  ['Samir', 'Rahman', 'Good start', 'The rest comes with practice.'],
  ['Greta', 'Olsen', 'Calm', 'I liked the voice.'],
  ['Victor', 'Ionescu', 'Old photographs', 'The machines in it are gone. The rules are not.'],
  ['Zoe', 'Papadakis', 'Short and good', 'Done in one coffee break. Well, two.'],
  ['Marek', 'Kowalski', 'As expected', 'All that the title promises.'],
  ['Rosa', 'Almeida', 'First!', 'And I would do it again.'],
];

/** One for each number of stars. */
export const createReviews = (courseId: number, ...stars: number[]): Review[] =>
  LINES.slice(0, stars.length).map(([firstname, lastname, title, content], index) => ({
    id: courseId * 100 + index + 1,
    firstname,
    lastname,
    picture: index === 0 ? '/pictures/acme/designer.png' : null,
    stars: stars[index] ?? 0,
    title,
    content,
    date: inStory(`2026-02-${String(28 - index).padStart(2, '0')} 10:15:00`),
    isShared: true,
  }));
