import type { ParsedLink } from '@/services/linking/parseLink';
import type { RootState } from '@/store/current';

/** What keeps a link from being followed: the name of the error page's texts. */
export type Refusal =
  | 'general_error'
  | 'no_connection'
  | 'unknown_identifier'
  | 'no_catalog_access'
  | 'no_community_access'
  | 'no_objectives_access'
  | 'no_resources_access';

/** Who may follow a link. */
export interface Access {
  isGranted: (state: RootState) => unknown;
  refusal: Refusal;
}

export interface DeepLink {
  /** Of the whole path. The host does not matter. */
  pattern: RegExp;
  access: Access;
  /** Gives what opens the page, or nothing when the address does not say which one. */
  prepare: (link: ParsedLink) => (() => unknown) | undefined;
  /** Milliseconds that the loader stays after that, unless the feature takes it away. */
  loadingTime: number;
}
