import { useAutoRotationCheck } from '@/platform/autoRotation/useAutoRotationCheck';
import { useTurn } from '../useTurn';

/** Phones show a film upright above its buttons, and across the whole screen lying, unless they turn by themselves. */
export function useOrientation(isFullscreen: boolean): void {
  const turnsItself = useAutoRotationCheck();
  const inFullscreen = turnsItself ? 'free' : 'lying';
  useTurn(isFullscreen ? inFullscreen : 'upright');
}
