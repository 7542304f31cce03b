/** @jest-environment jsdom */
import { act, render } from '@testing-library/react';
import { Interruption } from './useIsInSight';
import { usePlayInSight } from './usePlayInSight';

let isPlaying = false;
let note = (_isPlaying: boolean): void => undefined;

const turn = (isOn: boolean) => () => {
  isPlaying = isOn;
  note(isOn);
};
const player = { current: { play: turn(true), pause: turn(false) } };

function Player() {
  note = usePlayInSight(player).notePlaying;
  return null;
}

const draw = (isAsked: boolean) => (
  <Interruption value={isAsked}>
    <Player />
  </Interruption>
);

const turnApp = (state: DocumentVisibilityState) =>
  act(() => {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  });

test.each(['play', 'pause'] as const)('after a "%s" a player is as it was once nothing lies over it', (press) => {
  const { rerender } = render(draw(false));
  player.current[press]();
  turnApp('hidden');
  rerender(draw(true));
  turnApp('visible');
  expect(isPlaying).toBe(false);
  rerender(draw(false));
  expect(isPlaying).toBe(press === 'play');
});
