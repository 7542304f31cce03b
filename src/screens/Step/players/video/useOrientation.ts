import { createWishes, useWish } from '@/components/hooks/latestWish';
import { useAutoRotationCheck } from '@/platform/autoRotation/useAutoRotationCheck';
import { device } from '@/platform/device';
import { fullscreen } from '@/platform/fullscreen';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';

const TURNS = {
  upright: ScreenOrientation.lockPortrait,
  // A browser turns only a page that fills the screen by now.
  lying: () => fullscreen.enter().then(ScreenOrientation.forceLandscape),
  free: ScreenOrientation.allowLandscape,
};

const turns = createWishes<keyof typeof TURNS>((turn = 'free') => {
  if (!device.isTablet()) void TURNS[turn]();
});

/** Phones show a film upright above its buttons, and across the whole screen lying, unless they turn by themselves. */
export function useOrientation(isFullscreen: boolean): void {
  const turnsItself = useAutoRotationCheck();
  const inFullscreen = turnsItself ? 'free' : 'lying';
  useWish(turns, isFullscreen ? inFullscreen : 'upright');
}
