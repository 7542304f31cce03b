import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let call: (path: string, form?: Record<string, string>) => Promise<Response>;

const list = async (query: string) => (await call(`/reviews/mobile/getReviewsByTraining/${query}`)).json();
const post = async (id: number, share = 'true') => {
  const form = { 'review-title': 'Soap', 'review-content': ' Clean. ', 'review-value': '3', 'review-share': share };
  return (await call(`/reviews/Marlune/post_review/${id}`, form)).status;
};
const readOwn = async (id: number) =>
  (await (await call(`/trainings/Marlune/getMarluneTrainingDetails/${id}`)).json()).userReview;

beforeEach(async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  call = (path, form) => callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
});

test('reviews come in pages, each with the way to the next', async () => {
  const first = await list('18?size=20&order=desc');
  expect(first).toMatchObject({
    metadata: { next_cursor: 'Pj4+MjA=', items_number: 25 },
    data: Array(20).fill({}),
    stats: { nbReviews: 25 },
  });
  const second = await list('18?size=20&order=desc&after=Pj4%2BMjA%3D');
  expect(second).toMatchObject({ metadata: { next_cursor: '', items_number: 25 }, data: Array(5).fill({}) });
  const ids = [...first.data, ...second.data].map(({ reviewId }) => reviewId);
  expect(new Set(ids).size).toBe(25);
  // A plus sign that was not encoded is a blank.
  expect((await call('/reviews/mobile/getReviewsByTraining/18?after=Pj4+MjA=')).status).toBe(400);
});

test('the stars are counted', async () => {
  expect((await list('20?size=20&order=desc')).stats).toEqual({
    nbReviews: 10,
    average: '3.90',
    percentDistribution: { 1: 10, 2: 0, 3: 20, 4: 30, 5: 40 },
  });
  expect(await list('2?size=20&order=desc')).toEqual({ metadata: { next_cursor: '', items_number: 0 }, data: [] });
});

test.each([
  ['true', 1],
  ['false', 0],
])('whoever has finished a course reviews it once. Shared: %s, so %i can be read', async (share, count) => {
  expect([await post(102), await post(2), await post(999)]).toEqual([409, 409, 404]);
  expect([await post(107, share), await post(107, share)]).toEqual([200, 409]);
  expect(await readOwn(107)).toMatchObject({
    reviewValue: 3,
    reviewTitle: 'Soap',
    reviewReviewcontent: ' Clean. ',
    reviewShare: share === 'true',
    reviewUserdisplayname: 'Lea Moreau',
  });
  expect((await list('107?size=20&order=desc')).data).toHaveLength(count);
});

test('without ratings in the company nobody reviews', async () => {
  await control.changeSetting({ company: 'acme', section: 'catalog', key: 'norating', value: true });
  expect(await post(107)).toBe(409);
});
