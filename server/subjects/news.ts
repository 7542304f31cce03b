import type { NewsAnswer } from '@/modules/news/answers';
import type { MiddlewareSubject } from '../apis';
import { completeRecord, frontUrlOf } from '../frontUrl';

/** What a company tells its learners. */
export const news: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get('/home/mobile/getNews', async (request): Promise<NewsAnswer[]> => {
    const { company } = callerOf(request);
    return completeRecord(company.news ?? [], frontUrlOf(company, request)).map(({ image, ...item }) => ({
      ...item,
      img: image,
    }));
  });
};
