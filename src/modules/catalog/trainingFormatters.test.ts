import { device } from '@/platform/device';
import { formatTraining, formatUpcomingSessions, formatUserReview } from './trainingFormatters';

const TRAINING = { trainingTitle: 'Ladders', trainingType: 'blended' };

test('a course that tells little of itself can be shown all the same', () => {
  const training = formatTraining({ training: TRAINING });
  expect(training).toMatchObject({
    title: 'Ladders',
    duration: undefined,
    deadline: { type: null, fixedEndDate: null, relativeDuration: null, relativeDurationType: null },
    registration: { canRegister: false, registrationStatus: null },
    prerequisites: { areDone: true, details: [] },
    modules: [],
    sessionGroups: undefined,
    hasPhysicalModule: false,
    userReview: null,
    canDisplayCompanyName: true,
    descriptionHasImage: false,
  });
});

test.each([
  [{ totalModuleDuration: '90' }, { duration: 90 }],
  [{ totalModuleDuration: '90', eduduration: 45 }, { duration: 45 }],
  [{ displayTrainingCompany: 0 }, { canDisplayCompanyName: false }],
  [{ trainingDescription: '<p><img src="a.png"></p>' }, { descriptionHasImage: true }],
  [{ translations: [{ traduce: 'fr' }, { traduce: 'en' }] }, { translations: ['fr', 'en'] }],
])('%p gives %p', (fields, expected) => {
  expect(formatTraining({ training: { ...TRAINING, ...fields } })).toMatchObject(expected);
});

test('modules, groups and prerequisites', () => {
  const session = { sessionId: 5, sessionLocation: ' Porto ', sessionMeetingType: 'video' };
  const training = formatTraining({
    training: TRAINING,
    registered: 'pending',
    prerequisitesDone: {
      areDone: false,
      details: [{ trainingId: 2, trainingTitle: 'Steps', imageUrlMobile: 'a.png', isAccessible: true, isDone: false }],
    },
    modules: [
      { moduleId: 1, moduleTitle: 'Theory', moduleModuletype: 'online', steps: [] },
      { moduleId: 2, moduleTitle: 'Practice', moduleModuletype: 'physical', sessions: [session] },
      { moduleId: 3, moduleTitle: 'More', moduleModuletype: 'other' },
    ],
    sessionGroups: [
      {
        sessionGroupId: 8,
        sessionGroupTitle: 'Spring',
        sessionGroupSeats: 20,
        nbSessionGroupsubscription: 18,
        sessions: [null, { ...session, subscribers: [{}, {}, {}], sessionStartdate: '2026-03-09' }],
      },
    ],
  });
  expect(training.registration.registrationStatus).toBe('pending');
  expect(training.prerequisites.details).toEqual([
    { trainingId: 2, trainingTitle: 'Steps', imageUrl: 'a.png', isAccessible: true, isDone: false },
  ]);
  expect(training.hasPhysicalModule).toBe(true);
  expect(training.modules).toMatchObject([
    { id: 1, steps: {} },
    { id: 2, sessions: [{ id: 5, location: 'Porto', room: '', isVirtual: true }] },
    { id: 3, title: 'More', description: '', type: 'other' },
  ]);
  expect(training.sessionGroups).toMatchObject({
    8: {
      seatsAvailable: 2,
      sessions: {
        5: { location: 'Porto', startDate: '2026-03-09', nbSessionsubscription: 3, sessionType: 'virtual' },
      },
    },
  });
});

test('sessions to come stand under their module, however its id is written', () => {
  const sessions = [
    { sessionId: 1, moduleId: 7, sessionState: 'pending' },
    { sessionId: 2, moduleId: '7', sessionState: 'validated' },
    { sessionId: 3, moduleId: 7 },
  ];
  const idsOf = (...hidden: boolean[]) => formatUpcomingSessions(sessions, ...hidden)[7]?.map(({ id }) => id);
  expect([idsOf(), idsOf(true), idsOf(false, true)]).toEqual([
    [1, 2, 3],
    [2, 3],
    [1, 3],
  ]);
  expect(formatUpcomingSessions(null)).toEqual({});
});

test('pictures are those for the device', () => {
  const review = { userImgUrl: 'phone.png', userImgUrlTablet: 'tablet.png' };
  expect(formatUserReview(review)).toMatchObject({ userImgUrl: 'phone.png', value: 0, isShared: false });
  const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
  expect(formatUserReview(review)).toMatchObject({ userImgUrl: 'tablet.png' });
  isTablet.mockRestore();
});
