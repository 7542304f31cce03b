import type { ExternalContentAnswer, TrainingsPageAnswer } from './answers';
import { ExternalContentType } from './constants';
import type { ExternalContent, TrainingsPage } from './types';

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

/** Providers without an address are left out. */
export const formatExternalContent = (answer: ExternalContentAnswer): ExternalContent[] =>
  Object.entries(answer).flatMap(([name, content]) => {
    const type = name.includes(ExternalContentType.EdFlex) ? ExternalContentType.EdFlex : ExternalContentType.Udemy;
    return content?.url ? [{ type, url: content.url }] : [];
  });
