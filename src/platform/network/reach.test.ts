import { createReach } from './reach';

/** Milliseconds until the platform has answered, or until its silence is one. */
const [ANSWER, SILENCE] = [100, 5000];

const createWorld = () => {
  const world = { answers: false, canTell: true, asked: [] as number[] };
  const reach = createReach(() => world.canTell);
  const doubt = () =>
    reach.doubt(async () => {
      world.asked.push(Date.now());
      const { answers } = world;
      await new Promise((resolve) => setTimeout(resolve, answers ? ANSWER : SILENCE));
      return answers;
    });
  const change = (changed: Partial<typeof world>) => {
    Object.assign(world, changed);
    reach.reconsider();
  };
  return { world, ...reach, doubt, change };
};

type World = ReturnType<typeof createWorld>;
type Step = (world: World) => void;

const doubt: Step = (it) => it.doubt();
/** Another call was answered, or the session is over. */
const trust: Step = (it) => it.trust();
/** Calls arrive again, and nobody tells. */
const mend: Step = ({ world }) => void Object.assign(world, { answers: true });
const reconsider: Step = (it) => it.reconsider();
const hide: Step = (it) => it.change({ canTell: false });
const show: Step = (it) => it.change({ canTell: true });

/** When the question was put, and from when on the platform counted as lost, in 100 seconds. */
async function play(steps: Record<number, Step>) {
  jest.useFakeTimers({ now: 0 });
  const it = createWorld();
  const lost: Record<number, boolean> = {};
  it.isLost.subscribe(() => {
    lost[Date.now()] = it.isLost.get();
  });
  for (const [time, step] of Object.entries(steps)) setTimeout(step, Number(time), it);
  await jest.advanceTimersByTimeAsync(100_000);
  return [it.world.asked, lost];
}

afterEach(() => jest.useRealTimers());

test.each<[string, Record<number, Step>, asked: number[], lost: Record<number, boolean>]>([
  ['is asked after ever longer pauses', { 0: doubt }, [0, 7000, 16_000, 29_000, 50_000, 85_000], { 5000: true }],
  ['counts as there when it answers', { 0: mend, 1: doubt, 500: doubt }, [1, 500], {}],
  [
    'is asked once for all who doubt',
    { 0: doubt, 50: doubt, 6000: doubt, 6500: mend },
    [0, 7000],
    { 5000: true, 7100: false },
  ],
  ['is there when it answers anybody', { 0: doubt, 6000: trust }, [0], { 5000: true, 6000: false }],
  ['is not judged by a question from before', { 0: doubt, 4000: trust, 4500: mend, 4600: doubt }, [0, 4600], {}],
  [
    'is asked at once when something changes',
    { 0: doubt, 20000: mend, 21000: reconsider },
    [0, 7000, 16_000, 21_000],
    { 5000: true, 21100: false },
  ],
  ['is left alone while silence proves nothing', { 0: doubt, 4000: hide, 40000: mend, 60000: show }, [0, 60_000], {}],
  [
    'stays lost meanwhile',
    { 0: doubt, 6000: hide, 7000: mend, 60000: show },
    [0, 60_000],
    { 5000: true, 60100: false },
  ],
])('a platform %s', async (_, steps, asked, lost) => expect(await play(steps)).toEqual([asked, lost]));
