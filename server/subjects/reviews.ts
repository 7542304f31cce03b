import type { ReviewAnswer, ReviewsAnswer } from '@/modules/reviews/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { clockIn, dateFor } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { COUNT, toCursorPage } from '../paging';
import { refusal } from '../platform';
import type { Review, User } from '../scenarios/types';
import { findCourse, isOn } from './catalog';
import { isDone } from './catalogTraining';

interface OfCourse {
  Params: { id: string };
}

interface Page {
  size: string;
  order: 'asc' | 'desc';
  after?: string;
}

const PAGE = {
  type: 'object',
  additionalProperties: false,
  properties: {
    size: { ...COUNT, default: '20' },
    order: { enum: ['asc', 'desc'], default: 'desc' },
    after: { type: 'string' },
  },
};

type Form = Record<'review-title' | 'review-content' | 'review-value' | 'review-share', string>;

const FORM = textFields('review-title', 'review-content', 'review-value', 'review-share');
const FILLED_FORM = {
  ...FORM,
  properties: {
    ...FORM.properties,
    'review-value': { type: 'string', pattern: '^[0-5]$' },
    'review-share': { enum: ['true', 'false'] },
  },
};

const STARS = [1, 2, 3, 4, 5];

const toAnswer = (review: Review, reader: User, frontUrl: string): ReviewAnswer => ({
  reviewId: review.id,
  reviewUserFirstname: review.firstname,
  reviewUserLastname: review.lastname,
  reviewUserDisplayName: `${review.firstname} ${review.lastname}`,
  userImgUrlMobile: review.picture && frontUrl + review.picture,
  userImgUrlTablet: review.picture && frontUrl + review.picture,
  reviewValue: review.stars,
  reviewTitle: review.title,
  reviewReviewContent: review.content,
  reviewCreateDate: dateFor(reader, review.date),
});

function toStatistics(reviews: Review[]): ReviewsAnswer['stats'] {
  const nbReviews = reviews.length;
  const toPercent = (count: number) =>
    Math.round((100 * reviews.filter(({ stars }) => stars === count).length) / nbReviews);
  return {
    nbReviews,
    average: (reviews.reduce((sum, { stars }) => sum + stars, 0) / nbReviews).toFixed(2),
    percentDistribution: Object.fromEntries(STARS.map((count) => [count, toPercent(count)])),
  };
}

/** What learners think of a course. */
export const reviews: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<OfCourse & { Querystring: Page }>(
    '/reviews/mobile/getReviewsByTraining/:id',
    { schema: { querystring: PAGE } },
    async (request): Promise<ReviewsAnswer> => {
      const caller = callerOf(request);
      const shared = findCourse(caller, request.params.id).reviews.filter(({ isShared }) => isShared);
      const inOrder = request.query.order === 'asc' ? shared.toReversed() : shared;
      const { items, next = '' } = toCursorPage(inOrder, request.query);
      const frontUrl = frontUrlOf(caller.company, request);
      return {
        metadata: { next_cursor: next, items_number: shared.length },
        data: items.map((review) => toAnswer(review, caller.user, frontUrl)),
        ...(shared.length > 0 && { stats: toStatistics(shared) }),
      };
    },
  );

  scope.post<OfCourse & { Body: Form }>(
    '/reviews/Marlune/post_review/:id',
    { schema: { body: FILLED_FORM } },
    async (request) => {
      const caller = callerOf(request);
      const { company, user } = caller;
      const course = findCourse(caller, request.params.id);
      const hasWritten = course.reviews.some(({ userId }) => userId === user.id);
      if (isOn(company, 'catalog', 'norating') || !isDone(caller, course) || hasWritten) {
        throw refusal(409, 'The user may not review this course');
      }
      const { firstname, lastname, picture } = user.profile;
      course.reviews.unshift({
        id: Math.max(0, ...company.courses.flatMap((other) => other.reviews.map(({ id }) => id))) + 1,
        userId: user.id,
        firstname,
        lastname,
        picture,
        stars: Number(request.body['review-value']),
        title: request.body['review-title'],
        content: request.body['review-content'],
        date: clockIn('UTC'),
        isShared: request.body['review-share'] === 'true',
      });
      return {};
    },
  );
};
