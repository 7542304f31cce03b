import type { CatalogTrainingRecord, TrainingsPage } from './types';

type Answer<Record> = { [Field in keyof Record]?: Record[Field] | null };

export type TrainingsPageAnswer = Answer<Omit<TrainingsPage, 'data'>> & {
  data?: (Answer<CatalogTrainingRecord> & Pick<CatalogTrainingRecord, 'id'>)[] | null;
};

export const formatTrainingsPage = (answer: TrainingsPageAnswer): TrainingsPage => ({
  data: (answer.data ?? []).map((training) => ({
    id: training.id,
    title: training.title ?? '',
    type: training.type ?? '',
    image: training.image ?? '',
    favorite: Boolean(training.favorite),
    recommended: Boolean(training.recommended),
    duration: training.duration ?? 0,
  })),
  page: answer.page ?? 1,
  nbPages: answer.nbPages ?? 0,
  nbResults: answer.nbResults ?? 0,
  limitExceeded: Boolean(answer.limitExceeded),
});
