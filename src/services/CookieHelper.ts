import { pageCookies } from '@/platform/cookies';
import { doNothing } from '@/utils/doNothing';

/** Takes from all pages what they know their visitors by. Rejects, and does not call back, when that fails. */
async function clearCookies(onCleared: () => void = doNothing): Promise<void> {
  if (!pageCookies) {
    console.log('A page cannot clear the cookies of other sites');
    return;
  }
  await pageCookies.clear();
  console.log('Cookies cleared');
  onCleared();
}

export const CookieHelper = { clearCookies };
