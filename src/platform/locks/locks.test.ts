import { createTimeout } from '@/utils/createTimeout';
import { runInTurn } from './inTurn';
import { beginWorkHere, claimRestHere } from './work';

test('work of one name is done in turn, that of others beside it, and a failure holds up nobody', async () => {
  const steps: string[] = [];
  const work = (step: string, time: number) => async () => {
    steps.push(`${step} begins`);
    await createTimeout(time);
    steps.push(`${step} ends`);
    if (step === 'b') throw new Error('no');
    return step;
  };
  const turns = [
    runInTurn('session', work('a', 40)),
    runInTurn('session', work('b', 1)),
    runInTurn('session', work('c', 1)),
    runInTurn('outbox', work('d', 1)),
  ];
  expect(await Promise.allSettled(turns)).toMatchObject([
    { value: 'a' },
    { reason: new Error('no') },
    { value: 'c' },
    { value: 'd' },
  ]);
  expect(steps).toEqual(['a begins', 'd begins', 'd ends', 'a ends', 'b begins', 'b ends', 'c begins', 'c ends']);
});

test('a rest is there once the last work of its name has ended', async () => {
  const ends = [beginWorkHere('download'), beginWorkHere('download')];
  beginWorkHere('outbox');
  for (const end of ends) {
    expect(await claimRestHere('download')).toBeUndefined();
    end();
  }
  expect(await claimRestHere('download')).toBeDefined();
});
