import { useEffect, useState } from 'react';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';

type InnerList = typeof import('./InnerList').InnerList;

/** Milliseconds until it is asked for again. */
const PAUSE = 3000;

let loaded: InnerList | undefined;

/** No screen can do without its list: it is asked for until it is there. */
async function load(): Promise<InnerList> {
  while (!loaded) {
    try {
      loaded = (await import('./InnerList')).InnerList;
    } catch (error) {
      console.warn('The lists could not be loaded:', getErrorMessage(error));
      await createTimeout(PAUSE);
    }
  }
  return loaded;
}

/** The list itself weighs too much for the first page, and comes with the first list. */
export function useInnerList(): InnerList | undefined {
  const [List, setList] = useState(() => loaded);
  useEffect(() => {
    if (!List) void load().then((list) => setList(() => list));
  }, [List]);
  return List;
}
