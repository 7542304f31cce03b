import { type LateComponent, useLateComponent } from '@/components/hooks/lateComponent';

type InnerList = typeof import('./InnerList').InnerList;

/** The list weighs too much for the first page. No screen can do without its own. */
const innerList: LateComponent<InnerList> = {
  load: async () => (await import('./InnerList')).InnerList,
  pause: 3000,
};

export const useInnerList = () => useLateComponent(innerList);
