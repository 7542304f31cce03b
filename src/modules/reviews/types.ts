/** What a learner thinks of a course. */
export interface Review {
  userFirstName: string;
  userLastName: string;
  userDisplayName: string;
  userImgUrl: string;
  /** In stars, 0 without any. */
  value: number;
  title: string;
  content: string;
  date: string;
}

/** What a list shows of it, with the date in the user's language. */
export interface ReviewRow extends Review {
  reviewId: number;
}

export interface ReviewStatistics {
  nbReviews: number;
  /** As the platform writes it: "4.50". */
  average: number | string;
  /** By the number of stars. */
  percentDistribution: Record<string, number>;
}

/** One page of a course's reviews. */
export interface ReviewsPage {
  /** Ids. */
  list: number[];
  /** Empty behind the last page. */
  nextCursor: string;
  /** Of all pages. */
  numberOfResults: number;
  /** Nothing where the platform has not sent them. */
  statistics?: ReviewStatistics;
}

export interface TrainingReviews extends ReviewsPage {
  /** In milliseconds. */
  lastFetchDate: number;
}

export interface ReviewsState {
  byTrainingId: Record<string, TrainingReviews | undefined>;
  /** By id. */
  items: Record<string, Review | undefined>;
}
