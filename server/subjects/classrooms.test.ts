import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const [TODAY, IN_PORTO, ON_SCREEN, FULL] = [10221, 10222, 10223, 10224];
const [TOWER, HALL] = [19011, 19021];

const { platform } = preparePlatform();
let bearer: string;

const call = (path: string, form?: Record<string, string>) =>
  callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
const read = async (path: string) => JSON.parse((await (await call(path)).text()) || 'null');
const readModule = (id: number) => read(`/sessions/getAllSessionsForTrainingView/${id}`);
const change = async (request: 'Register' | 'Unregister', sessionId: number) =>
  (await call(`/trainings/Training/trainingSession${request}/${sessionId}`)).status;
const readPending = (sessionId: number) => read(`/sessions/getPendingSignatureInfoForSession/${sessionId}`);

beforeEach(async () => {
  ({ bearer } = await signInLearner(`${platform.url}/mw`, 'acme'));
});

test('a classroom tells its sessions by the clocks of Paris, and what stands before it', async () => {
  const { sessions, nav, ...module } = await readModule(1022);
  expect(sessions).toMatchObject([
    { sessionId: TODAY, timeState: 'ongoing', canRegister: true },
    { sessionState: 'pending', sessionLanguage: 'French (Belgium)', nbSessionsubscription: 3, moderators: [] },
    {
      sessionType: 'virtual',
      sessionMeetingType: 'customurl',
      sessionMeetingUrl: expect.stringMatching('/site/meeting'),
    },
    { sessionSeats: 10, nbSessionsubscription: 10, canRegister: false },
  ]);
  const { sessionStartdate, sessionEndDate, sessionStartDateUtc } = sessions[1];
  expect([sessionStartdate.slice(11), sessionEndDate.slice(11)]).toEqual(['09:00:00', '17:30:00']);
  expect(['07:00:00', '08:00:00']).toContain(sessionStartDateUtc.slice(11));
  expect(nav).toMatchObject({ prev: { type: 'step', elemId: 1023 }, next: null });
  expect(module).toMatchObject({ trainers: [{ userLastname: 'Ruiz' }], documents: [{ documentName: 'Ways out' }] });
  // Of a course that the learner does not follow.
  expect((await call('/sessions/getAllSessionsForTrainingView/62')).status).toBe(404);
});

test('a learner books one session of a module, and gives it back before it begins', async () => {
  expect(await change('Register', FULL)).toBe(409);
  expect(await change('Unregister', ON_SCREEN)).toBe(409);
  expect(await change('Register', ON_SCREEN)).toBe(200);
  expect(await change('Register', IN_PORTO)).toBe(409);
  const { modules } = await read('/trainings/Training/getTrainingViewDetails/102');
  expect(modules[1].sessionSubscribedTo).toEqual({ sessionType: 'virtual' });
  expect(await read('/sessions/getUserUpcomingSessions?limit=25')).toContainEqual(
    expect.objectContaining({ sessionId: ON_SCREEN, moduleTitle: 'Evacuation drill', canUnregister: true }),
  );
  expect(await change('Unregister', ON_SCREEN)).toBe(200);

  expect(await change('Register', TODAY)).toBe(200);
  expect(await readPending(TODAY)).toMatchObject({ halfday: 'Morning' });
  expect(await change('Unregister', TODAY)).toBe(409);
  expect(await change('Register', TOWER)).toBe(409);
});

const toClaim = ({ salt, idsessionsubscription, period }: Record<string, string>, sessionId = TOWER) => ({
  salt: String(salt),
  iduser: '7',
  idsession: String(sessionId),
  idsessionsubscription: String(idsessionsubscription),
  period: String(period),
});
type Claim = ReturnType<typeof toClaim>;

const sign = async (claim: Claim) => {
  const fields = Object.entries(claim).map(([name, value]) => [`data[${name}]`, value]);
  const form = { 'data[signature]': 'aW1hZ2U=', ...Object.fromEntries(fields) };
  return (await call('/sessionsignatures/postSignatureNoAuth', form)).status;
};
const isFull = (claim: Claim) => read(`/sessionsignatures/isFull?${new URLSearchParams(claim)}`);
const attend = async (form = {}) =>
  (await call(`/trainings/Training/trainingSessionAttended/${TOWER}`, { noAuthRequest: 'true', ...form })).status;
const readState = async () => {
  const { modules, trainingsubscription } = await read('/trainings/Training/getTrainingViewDetails/190');
  return [modules[0].state, trainingsubscription.progress];
};

test('a module is done when each half-day is signed for, and the learner was there', async () => {
  expect(await attend()).toBe(409);
  const morning = toClaim(await readPending(TOWER));
  expect(await sign({ ...morning, salt: encodeURIComponent(morning.salt) })).toBe(200);
  expect([await isFull(morning), await attend()]).toEqual([false, 200]);
  const all = { user: '7', idss: morning.idsessionsubscription, action: 'yes' };
  expect(await attend(all)).toBe(409);

  const afternoon = toClaim(await readPending(TOWER));
  expect(afternoon.period).not.toBe(morning.period);
  expect(await sign(afternoon)).toBe(200);
  expect([await isFull(afternoon), await readPending(TOWER)]).toEqual([true, null]);
  expect(await readState()).toEqual(['notstarted', 0]);
  expect(await attend(all)).toBe(200);
  expect(await readState()).toEqual(['success', 50]);
});

test.each<[string, Partial<Claim>]>([
  ['of somebody else', { iduser: '8' }],
  ['for another registration', { idsessionsubscription: '819011' }],
  ['for another session', { idsession: String(HALL) }],
  ['for another half-day', { period: 'pm' }],
  ['that nobody has asked for', { salt: 'a+&b' }],
])('a signature %s is refused', async (_, change) => {
  const claim = toClaim(await readPending(TOWER));
  expect(await sign({ ...claim, ...change })).toBe(409);
  expect(await sign(claim)).toBe(200);
  expect(await sign(claim)).toBe(409);
});

test('the link of a mail leads its learner to the sheet, and nobody else', async () => {
  const query = (fields: Record<string, string>) => new URLSearchParams(fields);
  const access = () => read(`/sessions/accessSignatureFromAttendanceEmail?${query({ token, data: 'half=2&day=1' })}`);
  const token = 'a+b&c';
  expect(await read(`/tokens/getIsValid?${query({ token, type: 'sign_attendance' })}`)).toEqual({ isValid: true });
  expect(await access()).toMatchObject({ halfday: 'Afternoon', sessionTitle: 'In the hall' });

  ({ bearer } = await signInLearner(`${platform.url}/mw`, 'acme', 'discreet'));
  expect(await access()).toBeNull();
});
