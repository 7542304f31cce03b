import { accessTokenSelector } from '@/modules/authentication/selectors/session';
import { runAlone } from '@/platform/locks';
import { getPersistor } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getState } from './request';
import type { Session } from './session';

/** Milliseconds. Whatever became of the storage, the next one gets its turn. */
const LONGEST_TURN = 2000;

/** The store reports by itself what the storage refuses. */
const settled = (operation?: Promise<void>) =>
  Promise.race([Promise.allSettled([operation]), createTimeout(LONGEST_TURN)]);

export interface Renewal {
  /** Why there are no new tokens. */
  refusal?: string;
  /** Whether the new ones come from somebody else who has renewed them meanwhile. */
  isTakenOver?: boolean;
}

/**
 * Has the tokens renewed to which a refused one belongs, while nobody else does so in this tab or another: the platform
 * takes each refresh token once. `renew` puts the new ones into the store, or gives the reason why there are none. It
 * counts no longer when the session ends.
 */
export async function renewAlone(
  session: Session,
  refusedToken: string | null,
  renew: () => Promise<string | undefined>,
): Promise<Renewal> {
  const takesOver = async (former: string | null) => {
    await settled(getPersistor()?.refresh('authentication'));
    return accessTokenSelector(getState()) !== former;
  };
  const turn = runAlone('session', async (): Promise<Renewal> => {
    if (await takesOver(refusedToken)) return { isTakenOver: true };
    try {
      const refusal = (await Promise.race([session.end, renew()])) ?? undefined;
      // Where the browser has no locks, another tab may have been faster.
      const isTakenOver = refusal !== undefined && (await takesOver(accessTokenSelector(getState())));
      return isTakenOver ? { isTakenOver } : { refusal };
    } finally {
      await settled(getPersistor()?.flush('authentication'));
    }
  });
  return (await Promise.race([session.end, turn])) ?? {};
}
