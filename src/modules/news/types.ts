export interface NewsRecord {
  type: 'news';
  /** Where it leads. */
  link?: string | null;
  title?: string | null;
  description?: string | null;
  image?: string | null;
}

/** The company's own picture, which comes before the news. */
export interface DashboardPicture {
  type: 'custom_dashboard_image';
  image: string;
}

export type BannerEntry = NewsRecord | DashboardPicture;

export interface NewsState {
  list: NewsRecord[];
  /** When the list was stored, in milliseconds. Absent before the first time. */
  lastFetchDate?: number;
}
