import { createCourse, type ModulePlan } from '../createCourse';
import type { Subscription } from '../types';
import { about } from './categories';
import { ENGLISH, FRENCH_OF_BELGIUM } from './labels';

const ROUTE = `
<p>We leave the house on three ways. Learn yours by heart.</p>
<table>
  <tr><th>Floor</th><th>Way out</th></tr>
  <tr><td>Ground floor</td><td>Gate 2</td></tr>
  <tr><td>First floor</td><td>Stairs behind the canteen</td></tr>
</table>
`;

const LI = { firstname: 'Li', lastname: 'Wei' };

/** A session of each kind. */
export const EVACUATION_DRILL: ModulePlan = {
  title: 'Evacuation drill',
  isClassroom: true,
  leaders: [{ firstname: 'Ana', lastname: 'Ruiz' }],
  documents: [{ name: 'Ways out', url: '/demo/evacuation-plan.pdf' }],
  sessions: [
    {
      location: 'Gate 2',
      startsIn: 0,
      startsAt: '00:00',
      minutes: 24 * 60 - 1,
      language: ENGLISH,
      leaders: [LI],
      halfDays: ['am'],
    },
    {
      location: 'Porto',
      room: 'Room 3',
      startsIn: 4,
      minutes: 510,
      seatsTaken: 3,
      state: 'pending',
      language: FRENCH_OF_BELGIUM,
      description: ROUTE,
    },
    { startsIn: 6, startsAt: '14:00', minutes: 65, language: ENGLISH, leaders: [LI], meetingUrl: '/site/meeting' },
    {
      location: '/site/training-centre',
      startsIn: 8,
      minutes: 27 * 60,
      seats: 10,
      seatsTaken: 10,
      language: ENGLISH,
      leaders: [LI],
    },
  ],
};

/** Both of its sessions are over, and their attendance sheets wait. */
export const RESCUE = createCourse({
  id: 190,
  title: 'Rescue from heights',
  type: 'physical',
  ...about('tools'),
  description: '<p>How to bring somebody down safely.</p>',
  duration: 840,
  modules: [
    {
      title: 'On the tower',
      isClassroom: true,
      leaders: [LI],
      sessions: [{ location: 'Training tower', startsIn: -1, language: ENGLISH, halfDays: ['am', 'pm'] }],
    },
    {
      title: 'In the hall',
      isClassroom: true,
      leaders: [LI],
      sessions: [
        {
          location: 'Hall 4',
          startsIn: -2,
          language: ENGLISH,
          halfDays: ['am', 'pm'],
          mail: { token: 'a+b&c', data: 'half=2&day=1' },
        },
      ],
    },
  ],
});

export const RESCUE_SESSIONS: Pick<Subscription, 'sessions' | 'signatures'> = {
  sessions: [19011, 19021],
  signatures: [{ sessionId: 19021, halfDay: 'am' }],
};
