/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { TRVideoPlayerProps } from '@/components/players/TRVideoPlayer/types';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import { storeProfile } from '@/modules/profile/actions';
import { storeStep } from '@/modules/steps/actions';
import { noteOpenedStep, storeVideoProgress } from '@/modules/steps/trackingActions';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import type { PlaybackStatus } from '@/platform/video/types';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import type { StepPlayerProps } from '../../types';
import { TRStepVideoStep } from './TRStepVideoStep';
import type { TRStepVideoStepProps } from './types';
import { VideoStepContainer } from './VideoStepContainer';

const mockPlayer = jest.fn((_: TRVideoPlayerProps) => null);
jest.mock('@/components/players/TRVideoPlayer/TRVideoPlayer', () => ({
  TRVideoPlayer: (props: TRVideoPlayerProps) => mockPlayer(props),
}));
/**
 * Read anew at each use, so that a status reaches the callbacks of the latest render.
 */
const player = () => mockPlayer.mock.lastCall?.[0];

const FILM = { type: 'regular', url: 'https://films.example/a.mp4' };
const MINUTE = 60_000;

/** Plays to a position, and stops there. */
function playTo(position: number): void {
  const common = { duration: MINUTE, isBuffering: false, isMuted: false, didJustFinish: false };
  // The film has to be seen playing first, since `useFilmReports` reports a stop only after a
  // start.
  const statuses: PlaybackStatus[] = [
    { ...common, position: 10, isPlaying: true },
    { ...common, position, isPlaying: false },
  ];
  // The end comes as a status of its own after the stop, so the two are handled one after the
  // other.
  if (position === MINUTE) statuses.push({ ...common, position, isPlaying: false, didJustFinish: true });
  for (const status of statuses) act(() => player()?.playbackCallback?.(status));
}

const draw = (props: TRStepVideoStepProps) => renderInApp(<TRStepVideoStep content={FILM} {...props} />);

// `opened` lists the arguments of each call made by drawing the film, `ended` those made by
// playing it to its end. `[]` means no call, `[[]]` one call without arguments, and `[[true]]` one
// call that says there was time to spend.
test.each<[string, TRStepVideoStepProps, opened: unknown[], ended: unknown[]]>([
  ['without a time', { isTimeElapsed: true }, [[false]], [[]]],
  ['that counts at its end', { isTimeElapsed: true, isVideoOnlyValidatedWhenCompleted: true }, [], [[]]],
  ['whose time runs', { hasTimeToSpend: true }, [], []],
  ['whose time is over', { hasTimeToSpend: true, isTimeElapsed: true }, [[true]], [[true]]],
  [
    'whose time is over, and that counts at its end',
    { hasTimeToSpend: true, isTimeElapsed: true, isVideoOnlyValidatedWhenCompleted: true },
    [],
    [[true]],
  ],
])('a film %s is reported as done', async (_, props, opened, ended) => {
  const validateStep = jest.fn();
  await draw({ ...props, validateStep });
  expect(validateStep.mock.calls).toEqual(opened);
  // Drops the calls of the opening, so that the next check sees those of the end alone.
  validateStep.mockClear();
  playTo(MINUTE);
  expect(validateStep.mock.calls).toEqual(ended);
});

test('the platform hears what the learner does, and the time runs while the film does', async () => {
  const told: unknown[] = [];
  const props = {
    sendStepData: (_: string, value: string) => void told.push(value),
    onShouldPauseMinTimeSpent: (isPaused: boolean) => void told.push(isPaused),
  };
  await draw(props);
  playTo(5000);
  playTo(MINUTE);
  // The first `true` comes from drawing without autoplay. Playing to 5000 gives false, play, true,
  // pause. Playing to the end gives false, play, true for the stop, which is no pause there, and
  // then true and complete for the finish.
  expect(told).toEqual([true, false, 'play', true, 'pause', false, 'play', true, true, 'complete']);

  // With autoplay it runs from the start, unless the browser keeps the film from doing so.
  told.length = 0;
  await draw({ ...props, isVideoAutoPlayEnabled: true });
  act(() => player()?.onPlayRefused?.());
  expect(told).toEqual([false, true]);
});

// `start` is the position given to the player, `stop` is where playing ends before the unmount,
// and `stored` is all that was handed to `storePosition`. 40000 less the five seconds gives 35000,
// and 3000 gives 0 rather than a negative number. The end stores -1 twice, once when the film
// finishes and once at the unmount. The new step stores nothing because it stops at 20000, exactly
// the position that was saved before.
test.each<[string, TRStepVideoStepProps, start: number, stop: number, stored: number[]]>([
  ['goes on five seconds before', { savedPosition: 20_000 }, 20_000, 40_000, [35_000]],
  ['goes on at its start', {}, 0, 3000, [0]],
  ['begins anew after its end', { savedPosition: 20_000 }, 20_000, MINUTE, [-1, -1]],
  ['begins at its start as long as the step is new', { savedPosition: 20_000, status: 'notstarted' }, 0, 20_000, []],
  ['has no position without consent', { savedPosition: 20_000, saveVideoProgress: false }, 0, 30_000, []],
  ['has none in the library', { savedPosition: 20_000, fromResources: true }, 0, 30_000, []],
])('a film %s', async (_, props, start, stop, stored) => {
  const storePosition = jest.fn();
  // Consent stands before the row's props, so that a row can take it away.
  const { unmount } = await draw({ saveVideoProgress: true, ...props, storePosition });
  expect(player()?.videoProps.startPosition).toBe(start);
  playTo(stop);
  unmount();
  expect(storePosition.mock.calls.flat()).toEqual(stored);
});

/** The film as a step, of which a position is kept under that name. */
async function keepPosition(key: string) {
  // Company 1, user 7 and step 5 make `1_7_5` the key that the container reads and writes. The
  // store is handed back with `open`, so that a test can change it before the film is drawn.
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, { companyId: '1' }, {}, {}, {}, {}));
  store.dispatch(storeProfile({ id: 7, userCookiesPreferences: { functional: true } }));
  const texts = { stepTitle: 'Tour', trainingStepDescription: '', elapsedTime: 0 };
  store.dispatch(storeStep(5, undefined, { ...texts, ...FILM, stepType: 'video', type: 'upload' }));
  store.dispatch(storeVideoProgress(key, 20_000));
  const open = (status: StepPlayerProps['status']) => {
    const props: Partial<StepPlayerProps> = { stepId: 5, status };
    return renderInApp(<VideoStepContainer {...(props as StepPlayerProps)} />, store);
  };
  return { store, open };
}

// Each row names the key that holds 20000 beforehand, the expected start, and all positions kept
// after a stop at 40000. The key of company 2 is neither read nor touched. The key without a
// company is read as a fallback and is gone after the save.
test.each([
  ['goes on where its learner has left it', '1_7_5', 20_000, { '1_7_5': 35_000 }],
  [
    'begins at its start for the learner of that number in another company',
    '2_7_5',
    0,
    { '2_7_5': 20_000, '1_7_5': 35_000 },
  ],
  ['goes on where it was left when positions did not tell the company', '7_5', 20_000, { '1_7_5': 35_000 }],
])('a film %s', async (_, key, start, kept) => {
  const { store, open } = await keepPosition(key);
  const { unmount } = await open('pending');
  expect(player()?.videoProps.startPosition).toBe(start);
  playTo(40_000);
  // Leaving is what saves the position.
  unmount();
  expect(store.getState().flagsPersisted[ALLOWED_FLAGS.STEP_VIDEO_PROGRESS]).toEqual(kept);
});

// Both films are opened as `notstarted`, and only the note that the step was opened makes the
// second go on.
test.each([
  ['is new to the platform begins at its start', false, 0],
  ['was opened goes on, also while its course still calls it new', true, 20_000],
])('a film that %s', async (_, wasOpened, start) => {
  const { store, open } = await keepPosition('7_5');
  if (wasOpened) store.dispatch(noteOpenedStep(5));
  await open('notstarted');
  expect(player()?.videoProps.startPosition).toBe(start);
});

test('a film keeps the address that it began with, but one that still waits for the network takes the copy', async () => {
  const copy = `${FILE_SYSTEM_PATH}videos/a.mp4`;
  // The second value is the address expected once the network is lost.
  for (const [hasPlayed, uri] of [
    [true, FILM.url],
    [false, copy],
  ]) {
    const { store, rerender } = await draw({});
    if (hasPlayed) playTo(5000);
    rerender(<TRStepVideoStep content={{ ...FILM, url: copy }} />);
    // With the network there, a new address alone does not replace the one that is shown.
    expect(player()?.videoProps.source).toEqual({ uri: FILM.url });
    // Now the film that has not played counts as waiting and takes the copy, while the one that
    // has played keeps its address.
    act(() => void store.dispatch(storeConnectionState(false)));
    expect(player()?.videoProps.source).toEqual({ uri });
  }
});

const WENT_WRONG = 'Something went wrong, please try again later';
const breakOff = () => act(() => player()?.errorCallback?.({ type: 'Fatal', message: 'a', obj: {} }));
/**
 * Unlike `playTo`, this leaves the film playing, at 20 seconds unless told otherwise.
 */
const tell = (status: Partial<PlaybackStatus>) =>
  act(() =>
    player()?.playbackCallback?.({
      position: 20_000,
      duration: MINUTE,
      isPlaying: true,
      isBuffering: false,
      isMuted: false,
      didJustFinish: false,
      ...status,
    }),
  );

test('what has no address says so, and stops no time that has to run', async () => {
  const onShouldPauseMinTimeSpent = jest.fn();
  const { findByText } = await draw({
    content: { type: 'regular', url: '' },
    isVideoAutoPlayEnabled: true,
    onShouldPauseMinTimeSpent,
  });
  await findByText(WENT_WRONG);
  // Autoplay would start the time, but without an address the one call is to pause it.
  expect(onShouldPauseMinTimeSpent.mock.calls).toEqual([[true]]);
});

test('a film that breaks off stops the time and leaves the full screen, and goes on there with the network, or by a press', async () => {
  const [onShouldPauseMinTimeSpent, onFullScreen] = [jest.fn(), jest.fn()];
  const props = { onShouldPauseMinTimeSpent, onFullScreen, isFullscreen: true };
  const { store, getByRole, getByText, queryByText } = await draw(props);
  const connect = (isConnected: boolean) => act(() => void store.dispatch(storeConnectionState(isConnected)));
  // This sets the place and the playing state that `goesOn` expects after each failure.
  tell({});
  connect(false);
  breakOff();
  expect(getByText(WENT_WRONG)).toBeTruthy();
  expect(onShouldPauseMinTimeSpent).toHaveBeenLastCalledWith(true);
  expect(onFullScreen.mock.calls).toEqual([[false]]);

  // In a tunnel, for instance.
  connect(true);
  expect(queryByText(WENT_WRONG)).toBeNull();
  const goesOn = { source: { uri: FILM.url }, startPosition: 20_000, shouldPlay: true };
  expect(player()?.videoProps).toMatchObject(goesOn);

  // The failure was not the network's fault.
  breakOff();
  // The network stays, so only the press can help here. Without the clearing, the check below
  // could pass on props from before the press.
  mockPlayer.mockClear();
  fireEvent.click(getByRole('button', { name: /retry/i }));
  expect(queryByText(WENT_WRONG)).toBeNull();
  expect(player()?.videoProps).toMatchObject(goesOn);
});

test('a film that waits for more of its file stops the time, and goes on from its copy on the device', async () => {
  const onShouldPauseMinTimeSpent = jest.fn();
  const copy = `${FILE_SYSTEM_PATH}videos/step/a.mp4`;
  const { rerender } = await draw({ onShouldPauseMinTimeSpent });
  // Set before the first status, so that the timer of `useStalls` runs on the fake clock.
  jest.useFakeTimers();
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  tell({});
  // A jump to another place.
  tell({ isBuffering: true });
  // Half of the patience of 1000. The next status clears the timer, and the long wait after it
  // shows that it does not fire.
  wait(500);
  tell({});
  wait(5000);
  expect(onShouldPauseMinTimeSpent).toHaveBeenLastCalledWith(false);
  onShouldPauseMinTimeSpent.mockClear();

  // A second waiting status does not start another timer, so the stall is told once.
  for (const _ of ['once', 'and again']) tell({ isBuffering: true });
  wait(5000);
  tell({ position: 21_000 });
  tell({ position: 21_000, isBuffering: true });
  wait(5000);
  // The stall pauses the time, the film's going on at 21000 starts it, and the second stall pauses
  // it again.
  expect(onShouldPauseMinTimeSpent.mock.calls.flat()).toEqual([true, false, true]);
  expect(player()?.videoProps.source).toEqual({ uri: FILM.url });
  // The film is still stalled here, which is why the copy may replace its address.
  rerender(<TRStepVideoStep content={{ ...FILM, url: copy }} />);
  expect(player()?.videoProps).toMatchObject({ source: { uri: copy }, startPosition: 21_000, shouldPlay: true });
  jest.useRealTimers();
});
