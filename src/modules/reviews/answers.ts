// What the platform tells of the reviews of a course. The local platform answers by the same types, so this file
// imports nothing that runs.

type Text = string | null;

export interface ReviewAnswer {
  reviewId: number | string;
  reviewUserFirstname?: Text;
  reviewUserLastname?: Text;
  reviewUserDisplayName?: Text;
  userImgUrlMobile?: Text;
  userImgUrlTablet?: Text;
  /** In stars. */
  reviewValue?: number | null;
  reviewTitle?: Text;
  reviewReviewContent?: Text;
  reviewCreateDate?: Text;
}

export interface ReviewsAnswer {
  metadata?: {
    /** Empty behind the last page. */
    next_cursor?: Text;
    /** Of all pages. */
    items_number?: number | null;
  };
  data?: ReviewAnswer[] | null;
  stats?: {
    nbReviews: number;
    /** A decimal number, as a text. */
    average: number | string;
    /** By the number of stars. */
    percentDistribution: Record<string, number>;
  } | null;
}
