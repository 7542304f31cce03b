import { storeTraining } from '@/modules/catalog/actions';
import type { CatalogModuleRecord, CatalogSessionRecord, CatalogTrainingRecord } from '@/modules/catalog/types';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { device } from '@/platform/device';
import {
  descriptionGenerator,
  detailsGenerator,
  fullDescriptionGenerator,
  modulesGenerator,
  objectivesGenerator,
  proposeSessionsSelector,
  registrationDataForDialogGenerator,
  registrationStatusSelector,
  skillsGenerator,
  trainingHeadingGenerator,
  trainingPrerequisitesForDialogGenerator,
  trainingRegistrationButtonGenerator,
  userReviewGenerator,
} from './selectors';

const ID = 5;
const ALL_ON = {
  catalog: { proposesessions: true, proposesessionsmandatory: true },
  classroomsession: { usegroupedsession: true },
};

let store: TestSession['store'];

beforeEach(async () => {
  ({ store } = await startTestStore());
});

/** The state in which the course is known by these fields. */
function know(fields: Partial<CatalogTrainingRecord>, settings = {}) {
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {}));
  store.dispatch(storeTraining(ID, fields));
  return store.getState();
}

const session = (fields: Partial<CatalogSessionRecord>): CatalogSessionRecord => ({
  id: 71,
  location: 'Porto',
  room: 'Room 3',
  startDate: '2026-03-02 09:00:00',
  endDate: '2026-03-02 17:00:00',
  seats: 12,
  nbSessionsubscription: 3,
  language: 'English',
  isVirtual: false,
  sessionType: 'face-to-face',
  ...fields,
});

const classroom = (fields: Partial<CatalogModuleRecord>): CatalogModuleRecord => ({
  id: 7,
  title: 'Practice',
  description: '',
  type: 'physical',
  physicalType: 'physical',
  sessions: [],
  ...fields,
});

test('a course that nobody knows has an empty page', () => {
  const state = store.getState();
  const views = [
    trainingHeadingGenerator(),
    descriptionGenerator(),
    detailsGenerator(),
    trainingRegistrationButtonGenerator(),
  ];
  expect(views.map((select) => select(state, ID))).toEqual([undefined, undefined, undefined, undefined]);
  expect(fullDescriptionGenerator()(state, ID)).toBe('');
  expect(objectivesGenerator()(state, ID)).toBe('<p>No goal</p>');
  expect([userReviewGenerator()(state, ID), registrationStatusSelector(state, ID)]).toEqual([null, null]);
  expect([skillsGenerator()(state, ID), trainingPrerequisitesForDialogGenerator()(state, { trainingId: ID })]).toEqual([
    [],
    [],
  ]);
  expect(modulesGenerator()(state, ID)).toEqual({
    modules: [],
    modulesSessionGroupViewMode: { physical: [], online: [], sessionGroups: [] },
  });
});

const deadline = (fields: object) => ({
  deadline: {
    type: 'relative',
    fixedEndDate: null,
    relativeDuration: null,
    relativeDurationType: null,
    ...fields,
  },
});

test.each<[Partial<CatalogTrainingRecord>, object]>([
  [{ bannerUrl: 'b.png' }, { bannerImage: { uri: 'b.png' } }],
  [{ image: 'list.png' }, { image: 'list.png' }],
  [{ image: 'list.png', imageUrl: '' }, { image: '' }],
  [{ type: 'remote' }, { type: 'Virtual classroom' }],
  [{ type: 'future' }, { type: 'Blended learning course' }],
  [{ type: 'remote', isExternal: true, externalCatalogName: 'Open lab' }, { type: 'Open lab' }],
  [{ type: 'remote', isExternal: true, externalCatalogName: '' }, { type: 'Blended learning course' }],
  [
    { nbRegistered: 1, nbComments: 12, duration: 300 },
    { nbRegisteredText: '1 participant', nbCommentsText: '12 comments', durationText: '5 hours' },
  ],
  [{ duration: 0 }, { nbRegisteredText: '0 participants', durationText: '', deadline: null }],
  [deadline({ relativeDuration: 2, relativeDurationType: 'week' }), { deadline: '2 weeks' }],
  [deadline({ type: 'fixed', fixedEndDate: '2026-03-02 00:00:00' }), { deadline: '02/03/2026' }],
  [deadline({ type: 'fixed' }), { deadline: '' }],
  [deadline({ type: null }), { deadline: null }],
])('the heading of %j has %j', (fields, expected) => {
  expect(trainingHeadingGenerator()(know(fields), ID)).toMatchObject(expected);
});

test('a tablet has a banner of its own', () => {
  const read = () => trainingHeadingGenerator()(know({}), ID)?.bannerImage;
  const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
  const banner = read();
  isTablet.mockReturnValue(false);
  expect(read()).not.toEqual(banner);
  isTablet.mockRestore();
});

test.each<[Partial<CatalogTrainingRecord>, string, boolean]>([
  [{ trainingShortDescription: 'Short', videoUrlEmbed: 'v' }, 'Short', true],
  [{ trainingShortDescription: '', videoUrlUpload: 'v', descriptionHasImage: true }, 'Watch the video', true],
  [{ descriptionHasImage: true }, 'See the image', true],
  [{ description: '<p>Long</p>' }, 'No description', false],
])('the description of %j begins with "%s"', (fields, text, hasDescription) => {
  expect(descriptionGenerator()(know(fields), ID)).toMatchObject({
    shortDescription: `<p style="margin-top:0;margin-bottom:0;">${text}</p>`,
    hasDescription,
  });
});

test.each([
  ['', ''],
  [' ladders.example ', 'http://ladders.example'],
  ['https://ladders.example', 'https://ladders.example'],
])('the outside page "%s" is at "%s"', (externalUrl, expected) => {
  expect(descriptionGenerator()(know({ externalUrl }), ID)?.externalUrl).toBe(expected);
});

test.each<[Partial<CatalogTrainingRecord>, string]>([
  [{}, '<p>No description</p>'],
  [{ description: '<p>a</p>', videoUrlUpload: 'u.mp4?a=1&b=2' }, '<p>a</p><p><video src="u.mp4?a=1&b=2" /></p>'],
  [
    { description: '<p>a</p>', videoUrlUpload: 'u.mp4', videoUrlEmbed: 'https://youtu.be/abc' },
    '<p>a</p><iframe src="https://www.youtube.com/embed/abc" />',
  ],
  [{ videoUrlEmbed: 'https://a.example/"onload="x' }, '<iframe src="https://a.example/&quot;onload=&quot;x" />'],
  [{ videoUrlUpload: '"><b' }, '<p><video src="&quot;><b" /></p>'],
])('the whole description of %j is %s', (fields, expected) => {
  expect(fullDescriptionGenerator()(know(fields), ID)).toBe(expected);
});

test('languages and designers by their names', () => {
  const lea = { username: 'lea', firstName: 'Lea', lastName: 'Moreau' };
  const creators = [lea, { ...lea, lastName: '' }];
  const languages = { defaultLanguage: 'English', translations: ['Klingon', 'Dutch'] };
  expect(detailsGenerator()(know({ creators, ...languages }), ID)).toMatchObject({
    creators: 'Lea Moreau, lea',
    languages: 'English, Dutch',
  });
  expect(detailsGenerator()(know({ creators: [], defaultLanguage: '', translations: [] }), ID)).toMatchObject({
    creators: 'No designer',
    languages: '',
  });
});

test('modules with their steps and sessions', () => {
  const modules: CatalogModuleRecord[] = [
    classroom({
      sessions: [
        { ...session({}), duration: 420 },
        { ...session({ id: 72, isVirtual: true, room: '', language: null }), duration: null },
      ],
    }),
    { id: 8, title: 'Theory', description: 'd', type: 'online', steps: { video: 2, quiz: 0.5, hologram: 1 } },
    classroom({ id: 9 }),
    { id: 10, title: 'Later', description: '', type: 'hologram' },
  ];
  const view = modulesGenerator()(know({ modules }), ID);
  expect(view.modules).toMatchObject([
    {
      id: 7,
      subtitle: '2 planned classroom sessions',
      sessions: [
        { id: 71, location: 'Porto - Room 3', seats: '3/12', language: 'English', virtual: null, duration: '7 hours' },
        { id: 72, location: 'Porto', language: null, virtual: 'Virtual classroom', duration: null },
      ],
    },
    { id: 8, steps: [{ type: 'video', name: 'Video', number: 2 }] },
    { id: 9, subtitle: 'No planned classroom session', sessions: [] },
  ]);
  const { physical, online, sessionGroups } = view.modulesSessionGroupViewMode;
  expect([physical.map(({ id }) => id), online.map(({ id }) => id), sessionGroups]).toEqual([[7, 9], [8], []]);
});

const registration = { canRegister: true, registrationStatus: null, isBlocked: false };
const prerequisites = { areDone: true, details: [] };

test.each<[Partial<CatalogTrainingRecord>, object | undefined]>([
  [{ registration }, undefined],
  [
    { registration, prerequisites, price: '49.00' },
    { canRegister: true, isRegistered: false, price: '49.00' },
  ],
  [{ registration, prerequisites, price: '0.00' }, { price: undefined }],
  [
    { registration: { ...registration, registrationStatus: 'pending' }, prerequisites, price: '49.00' },
    { isPending: true, isRegistered: false, price: '49.00' },
  ],
  [
    { registration: { ...registration, registrationStatus: 'validated', isBlocked: 1 }, prerequisites, price: '49.00' },
    { isPending: false, isRegistered: true, isBlocked: true, price: undefined },
  ],
])('who can register for %j', (fields, expected) => {
  const state = trainingRegistrationButtonGenerator()(know(fields), ID);
  if (expected) expect(state).toMatchObject(expected);
  else expect(state).toBeUndefined();
});

test('what the registration offers', () => {
  const fields: Partial<CatalogTrainingRecord> = {
    registration: { ...registration, registerType: 'session' },
    hasPhysicalModule: true,
    trainingSessions: [{ id: 601, startDate: '2026-03-02 09:00:00', endDate: '2026-03-04 17:00:00' }],
    modules: [classroom({}), classroom({ id: 9 }), { id: 8, title: 'Theory', description: '', type: 'online' }],
    upComingSessions: { 7: [session({ nbSessionsubscription: 12 }), session({ id: 72 })] },
    sessionGroups: {
      502: { id: 502, title: 'Empty', seats: 5, seatsAvailable: 5, sessions: {} },
      501: {
        id: 501,
        title: 'Spring',
        seats: 20,
        seatsAvailable: 2,
        sessions: { 71: session({ moduleTitle: 'Day' }) },
      },
    },
  };
  const read = registrationDataForDialogGenerator();
  expect(read(know(fields, ALL_ON), { trainingId: ID })).toMatchObject({
    showTrainingSessions: true,
    trainingSessions: [{ id: 601, date: expect.stringContaining('02/03/2026, 09h00') }],
    showPhysicalSessions: true,
    arePhysicalSessionsMandatory: true,
    physicalSessions: [
      {
        id: 7,
        sessions: [
          { id: 71, seats: '12/12', hasAvailableSeats: false },
          { id: 72, hasAvailableSeats: true },
        ],
      },
      { id: 9, sessions: [] },
    ],
    showSessionGroups: true,
    sessionGroups: [{ id: 501, sessions: [{ id: 71, title: 'Day', location: 'Porto' }] }],
  });
  expect(read(know({}), { trainingId: ID })).toMatchObject({
    showPhysicalSessions: false,
    physicalSessions: [],
    showSessionGroups: false,
    sessionGroups: [],
  });
  expect(proposeSessionsSelector(know({ hasPhysicalModule: false }, ALL_ON), { trainingId: ID })).toBe(false);
});

test('a block is drawn again only when its course has changed', () => {
  const read = modulesGenerator();
  const former = read(know({ modules: [classroom({})] }), ID);
  store.dispatch(storeTraining(ID + 1, { title: 'Another' }));
  expect(read(store.getState(), ID)).toBe(former);
});
