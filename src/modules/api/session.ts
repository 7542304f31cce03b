import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { getStore } from '@/store/current';

/** The session that there is now. It is over for good as soon as nobody is signed in. */
export interface Session {
  isOver: () => boolean;
}

/** Does the work for the session that there is now, and tells it when that session ends. */
export async function forSession<Result>(work: (session: Session) => Promise<Result>): Promise<Result> {
  const store = getStore();
  const isSignedIn = () => store !== undefined && isUserAuthenticatedSelector(store.getState());
  let isOver = !isSignedIn();
  const release = store?.subscribe(() => {
    isOver ||= !isSignedIn();
  });
  try {
    return await work({ isOver: () => isOver });
  } finally {
    release?.();
  }
}
