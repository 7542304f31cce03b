import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { callAsApp, signInLearner } from '../server/asApp';

/** Whoever comes for the first time is shown around, and Back would close the tips. */
export async function learnTours(address: string, user: string): Promise<void> {
  const { bearer } = await signInLearner(`${address}/mw`, 'acme', user);
  const learn = (target: string) =>
    callAsApp(`${address}/mw/actionhistory`, 'acme', bearer, { action: 'viewed', target });
  await Promise.all(Object.values(PRODUCT_TOUR_TARGETS).map(learn));
}
