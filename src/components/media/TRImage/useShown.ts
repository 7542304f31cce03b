import { useEffect, useReducer } from 'react';
import { network } from '@/platform/network';
import { getPictureAddress } from '@/platform/pictures';
import { imageWasCached } from '@/platform/pictures/imageWasCached';
import type { PictureSource } from '@/platform/pictures/types';
import { shallowEqual } from '@/utils/shallowEqual';

interface WithSource {
  source: PictureSource;
}

/** A picture as it stands on the screen. */
export interface Shown<Props> {
  props: Props;
  hasFailed: boolean;
  retries: number;
  /** Another one for each picture and each retry: the view is made anew, and loads. */
  viewKey: number;
}

interface State<Props> {
  /** What the owner asked for last. */
  asked: Props;
  shown: Shown<Props>;
}

type Change<Props> = { asked: Props } | 'failed' | 'retried' | 'connected';

const areEqual = (a: WithSource, b: WithSource): boolean =>
  shallowEqual(a.source, b.source) && shallowEqual({ ...a, source: null }, { ...b, source: null });

function ask<Props extends WithSource>({ asked, shown }: State<Props>, props: Props): State<Props> {
  const address = getPictureAddress(asked.source);
  const nextAddress = getPictureAddress(props.source);
  const isCopy = imageWasCached(address, nextAddress) && !shown.hasFailed;

  // The same picture is there already, so nothing is drawn again.
  if (isCopy && areEqual({ ...asked, source: props.source }, props)) return { asked: props, shown };
  if (isCopy || address === nextAddress) return { asked: props, shown: { ...shown, props } };
  return { asked: props, shown: { props, hasFailed: false, retries: 0, viewKey: shown.viewKey + 1 } };
}

function reduce<Props extends WithSource>(state: State<Props>, change: Change<Props>): State<Props> {
  if (typeof change === 'object') return ask(state, change.asked);

  const { asked, shown } = state;
  const again = { ...shown, props: asked, hasFailed: false, viewKey: shown.viewKey + 1 };
  if (change === 'connected') return { asked, shown: again };
  if (change === 'retried') return { asked, shown: { ...again, retries: shown.retries + 1 } };
  // The downloaded copy may have come while the remote picture was still on its way.
  return { asked, shown: asked === shown.props ? { ...shown, hasFailed: true } : again };
}

const start = <Props>(props: Props): State<Props> => ({
  asked: props,
  shown: { props, hasFailed: false, retries: 0, viewKey: 0 },
});

/** What to show for these properties. It stays the same object until something has to be drawn again. */
export function useShown<Props extends WithSource>(props: Props) {
  const [state, change] = useReducer(reduce<Props>, props, start<Props>);
  if (!areEqual(state.asked, props)) change({ asked: props });

  const { hasFailed } = state.shown;
  useEffect(() => {
    if (hasFailed) return network.subscribe(() => network.get() && change('connected'));
  }, [hasFailed]);
  return [state.shown, change] as const;
}
