import { device } from '@/platform/device';
import type { ReviewAnswer, ReviewsAnswer } from './answers';
import type { Review, ReviewsPage } from './types';

const formatReview = (review: ReviewAnswer): Review => ({
  userFirstName: review.reviewUserFirstname ?? '',
  userLastName: review.reviewUserLastname ?? '',
  userDisplayName: review.reviewUserDisplayName ?? '',
  userImgUrl: (device.isTablet() ? review.userImgUrlTablet : review.userImgUrlMobile) ?? '',
  value: review.reviewValue ?? 0,
  title: review.reviewTitle ?? '',
  content: review.reviewReviewContent ?? '',
  date: review.reviewCreateDate ?? '',
});

const NO_REVIEWS: ReviewsAnswer = { metadata: {} };

/** The platform answers nothing at all for a course without reviews. */
export function formatReviews(answer: ReviewsAnswer | null): { items: Record<number, Review>; training: ReviewsPage } {
  const { metadata, data, stats } = answer ?? NO_REVIEWS;
  if (!metadata) throw new Error('The reviews have no metadata');
  const reviews = (data ?? []).map((review) => [Number(review.reviewId), formatReview(review)] as const);
  return {
    items: Object.fromEntries(reviews),
    training: {
      list: reviews.map(([id]) => id),
      nextCursor: metadata.next_cursor ?? '',
      numberOfResults: metadata.items_number ?? 0,
      statistics: stats ?? undefined,
    },
  };
}
