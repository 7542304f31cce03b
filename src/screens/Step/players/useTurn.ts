import { NavigationContext } from '@react-navigation/native';
import { useContext, useMemo } from 'react';
import { createWishes, useWish } from '@/components/hooks/latestWish';
import { device } from '@/platform/device';
import { type Turn, type TurnWish, turnWish } from '@/platform/orientation/turnWish';

const wishes = createWishes<TurnWish | undefined>(turnWish.set);

/** How phones show a player. Tablets turn freely. */
export function useTurn(turn: Turn): void {
  const navigation = useContext(NavigationContext);
  const wish = useMemo(
    () => (device.isTablet() ? undefined : { turn, isInView: () => navigation?.isFocused() ?? true }),
    [turn, navigation],
  );
  useWish(wishes, wish);
}
