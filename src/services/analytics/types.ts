export type EventProperties = Record<string, unknown>;

export interface EventOptions {
  /** The event goes without the user. */
  isAnonymous?: boolean;
}

/** Who is signed in, and where. */
export interface AnalyticsUser {
  userId: number | null;
  /** As the platform gives them, with fields of its own. */
  analyticsData: { visitor?: { id: number | string } | null; account?: { id: number | string } | null };
  username: string;
  subdomain: string | null;
  role: string;
  environment: string;
  catalogActivated: boolean;
  communityActivated: boolean;
  sprintActivated: boolean;
}
