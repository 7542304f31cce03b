import type { MemoryLevelsAnswer, ProgressionAnswer, ReviewRecord } from '@/modules/memorisation/answers';
import { companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();

async function signIn(username: string) {
  const { mobileToken } = await signInToApis(platform.url, 'acme', username);
  return async (path: string, body?: object) => {
    const answer = await fetch(`${platform.url}/api-mobile/domoscio/lock/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${mobileToken}`, 'X-Subdomain': companyValue('acme') },
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, body: answer.ok ? await answer.json() : undefined };
  };
}

const DAY = 86_400_000;
const daysUntil = ({ next_review_at }: ReviewRecord): number =>
  Math.ceil((Date.parse(String(next_review_at)) - Date.now()) / DAY);

test('the plan follows what the learner has answered', async () => {
  const call = await signIn('mindful');
  const fetchReviews = async (): Promise<ReviewRecord[]> => (await call('pending-memo')).body;
  const fetchLevel = async (skill: number) => {
    const { levels }: MemoryLevelsAnswer = (await call(`memory-levels?knowledgeNodeIds[0]=${skill}`)).body;
    return levels[skill]?.memory_level;
  };
  const reviews = await fetchReviews();
  expect(reviews.map(({ pending }) => pending)).toEqual([...Array(6).fill(true), ...Array(8).fill(false)]);
  expect(reviews[0]?.qti).toContain(
    `src="${platform.url.replace('localhost', 'acme.localhost')}/pictures/acme/burn.png`,
  );

  const { id } = (await call('post-learning-session', {})).body;
  const send = (contentId: number, payload: string, learningSessionId = id) =>
    call('post-event', { contentId, learningSessionId, payload, expectedAt: '2026-01-01T00:00:00.000Z', timeSpent: 1 });
  const scored = (scaled: number) => JSON.stringify({ verb: { id: 'a/scored' }, result: { score: { scaled } } });
  // The second is the first once more.
  for (const payload of [scored(100), scored(100)])
    expect(await send(9001, payload)).toEqual({ status: 200, body: {} });
  await send(9002, scored(0));
  await send(9006, JSON.stringify({ verb: { id: 'a/accepted' } }));
  expect([await fetchLevel(11), await fetchLevel(12)]).toEqual([1.995, 0]);
  const planned = await fetchReviews();
  expect(planned.filter(({ pending }) => pending).map((review) => review.id)).toEqual([3, 4, 5]);
  expect([1, 2, 6].map((key) => planned.filter((review) => review.id === key).map(daysUntil))).toEqual([[7], [1], [7]]);

  const refused = [await send(9001, 'text'), await send(1, scored(100)), await send(9003, scored(100), 1)];
  await call(`close-learning-session/${id}`, {});
  expect([...refused, await send(9003, scored(100))].map(({ status }) => status)).toEqual([400, 404, 404, 404]);

  const { objectives }: ProgressionAnswer = (await call('memorize-progression?objectiveIds[0]=502')).body;
  expect(Object.keys(objectives ?? {})).toEqual(['502']);
  expect(Object.keys((await call('memorize-progression?')).body.objectives)).toEqual(['501', '502', '503']);
});

test('whom the partner does not know has nothing to repeat', async () => {
  const call = await signIn('learner');
  expect([await call('pending-memo'), await call('memory-levels?'), await call('memorize-progression?')]).toEqual([
    { status: 200, body: [] },
    { status: 200, body: { levels: {} } },
    { status: 200, body: { objectives: {} } },
  ]);
  expect((await call('post-learning-session', {})).status).toBe(404);
});
