/** What a company tells its learners. */
export interface NewsAnswer {
  url?: string | null;
  title?: string | null;
  description?: string | null;
  img?: string | null;
}
