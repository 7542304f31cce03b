import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { getExistingStore, getState } from './request';

/** The session that there is now. It is over for good as soon as nobody is signed in. */
export interface Session {
  isOver: () => boolean;
  end: Promise<void>;
}

/** Does the work for the session that there is now, and tells it when that session ends. */
export async function forSession<Result>(work: (session: Session) => Promise<Result>): Promise<Result> {
  let isOver = false;
  let release = () => {};
  const end = new Promise<void>((resolve) => {
    const check = () => {
      isOver ||= !isUserAuthenticatedSelector(getState());
      if (isOver) resolve();
    };
    release = getExistingStore().subscribe(check);
    check();
  });
  try {
    return await work({ end, isOver: () => isOver });
  } finally {
    release();
  }
}
