/** What the owner of a list says of its pages. */
export interface Paging {
  /** Of the items that are there. */
  count: number;
  numberPerPage?: number;
  isRefreshing: boolean;
  isLoadingMore: boolean;
  isLoadingMoreError: boolean;
  hasLoadedAll: boolean;
  /** How near the end has to be, in visible lengths of the list. */
  threshold: number;
  onLoadMore: () => void;
}

/** In points. */
interface Place {
  offset: number;
  content: number;
  visible: number;
}

const NEVER = -1;

/**
 * Decides when a list asks for its next page. It arrives near its end for one of three reasons: the user has scrolled
 * there, scrolls anew while there, or more items have come that leave the end in sight.
 */
export function createPager(initial: Paging) {
  let paging = initial;
  const place: Place = { offset: 0, content: 0, visible: 0 };
  /** Items that the content has room for, and how many there were at the last arrival. */
  let shown = 0;
  let arrivedWith = NEVER;
  let hasScrolled = false;
  /** A fling has begun since the last request. */
  let hasFlung = false;
  /** The owner's flags come one drawing later, and the user scrolls on meanwhile. */
  let isAsked = false;

  function shouldAsk(): boolean {
    const { count, numberPerPage = Number.POSITIVE_INFINITY, isRefreshing, isLoadingMoreError } = paging;
    if (paging.isLoadingMore || paging.hasLoadedAll || isAsked) return false;
    return hasFlung || (!isRefreshing && !isLoadingMoreError && count >= numberPerPage);
  }

  /** A list that got shorter has brought its end here, not the user. */
  function noticeLoss(): void {
    if (paging.count >= shown) return;
    arrivedWith = paging.count;
    shown = paging.count;
  }

  function look(): void {
    const isNearEnd = place.content - place.offset - place.visible <= paging.threshold * place.visible;
    if (!isNearEnd) arrivedWith = NEVER;
    if (!isNearEnd || !hasScrolled || shown <= arrivedWith) return;

    arrivedWith = shown;
    if (!shouldAsk()) return;
    hasFlung = false;
    isAsked = true;
    paging.onLoadMore();
  }

  return {
    update(next: Paging): void {
      if (next.isLoadingMore !== paging.isLoadingMore) isAsked = false;
      paging = next;
    },

    resize(size: Partial<Place>): void {
      Object.assign(place, size);
      noticeLoss();
      shown = paging.count;
      look();
    },

    scroll(to: Place): void {
      hasScrolled = true;
      Object.assign(place, to);
      // Browsers tell of the new place before the new size.
      noticeLoss();
      look();
    },

    beginScroll(): void {
      arrivedWith = NEVER;
      isAsked = false;
    },

    /** Also where the list has no room to move. */
    beginFling(): void {
      hasScrolled = true;
      hasFlung = true;
      arrivedWith = NEVER;
      look();
    },
  };
}

export type Pager = ReturnType<typeof createPager>;
