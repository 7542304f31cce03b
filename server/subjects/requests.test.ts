import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();

/** Calls as somebody of the company. */
async function signIn(username: string) {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme', username);
  const call = (path: string, form?: Record<string, string>) =>
    callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
  const readList = async (type: string) =>
    (await call(`/notifications/getAllUserNotificationsForMobile?size=30&type=${type}`)).json();
  return {
    call,
    answer: async (path: string) => (await call(path)).status,
    readRequests: async () => (await readList('action')).data,
    readCounts: async () => {
      const types = ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'];
      const query = types.map((type) => `objectiveTypes[]=${type}`).join('&');
      const { notificationsCount, notificationsInfoCount } = await (
        await call(`/mobiles/getUserProfile?${query}`)
      ).json();
      return [notificationsCount, notificationsInfoCount];
    },
  };
}

const REGISTRATION = '/trainings/TrainingAdministration/trainingsubscriptionStateAction';

test('a request is answered once, by those who may', async () => {
  const [manager, learner] = [await signIn('manager'), await signIn('learner')];
  expect(await learner.readRequests()).toEqual([]);
  expect(await learner.answer(`${REGISTRATION}/57/validated`)).toBe(404);
  const answers = [];
  for (const action of ['validated', 'validated', 'refused'])
    answers.push(await manager.answer(`${REGISTRATION}/57/${action}`));
  expect(answers).toEqual([200, 200, 403]);
  expect(await manager.answer('/users/UserAdministration/joinCompany/71/accepted')).toBe(200);
  await expect(signIn('applicant')).resolves.toBeDefined();
  expect(await learner.answer('/notifications/markReadCurrentUser/911')).toBe(404);
});

test('a registration that awaits approval becomes a request, and the counts begin anew with each visit', async () => {
  const [manager, learner] = [await signIn('manager'), await signIn('learner')];
  expect([await learner.readCounts(), await manager.readCounts()]).toEqual([
    [3, 1],
    [16, 12],
  ]);
  await manager.call('/actionhistory', { action: 'viewed', target: 'notifications_tab_informations' });
  expect(await manager.readCounts()).toEqual([16, 0]);

  await learner.answer('/trainings/Marlune/marluneSubscription/11?by=user');
  const [newest] = await manager.readRequests();
  expect(newest).toMatchObject({ notificationdefinitionId: 25, notificationViewed: false, actionStatus: 'none' });
  expect(newest.notificationData).toContain('Lea Moreau');
  expect(await manager.readCounts()).toEqual([17, 0]);
});
