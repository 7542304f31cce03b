import type { StepContentAnswer, StepDetailAnswer, StepViewAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { fromToday } from '../dates';
import { completeRecord, completeText, frontUrlOf } from '../frontUrl';
import { type Element, isOpen, type Standing, standingIn } from '../learning';
import { refusal } from '../platform';
import { findContent } from '../stepRecords';
import { linkFor } from './temporaryLinks';

type Neighbour = NonNullable<NonNullable<StepViewAnswer['nav']>['next']>;

const toNeighbour = (element: Element | undefined): Neighbour | null =>
  element
    ? {
        type: element.step ? 'step' : 'sessions',
        elemId: element.step?.id ?? element.module.id,
        elemName: element.step?.title ?? '',
        elemType: element.step?.kind ?? null,
        moduleTitle: element.module.title,
      }
    : null;

/** What stands before an element of a course, and behind it. */
export function toNeighbours({ elements }: Standing, element: Element) {
  const index = elements.indexOf(element);
  return { prev: toNeighbour(elements[index - 1]), next: toNeighbour(elements[index + 1]) };
}

const STORED_ON_PAPER = '<p>There is nothing to read here yet.</p>';

const FILM: StepContentAnswer = { type: 'upload', url: '/demo/film.mp4' };

const NO_PAGE: StepContentAnswer = { type: 'embed', url: '' };

/** What the learner reads or watches. */
export const stepContents: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { training: string; step: string } }>(
    '/trainings/Training/getTrainingViewStepDetails/:training/:step',
    async (request): Promise<StepViewAnswer> => {
      const standing = standingIn(callerOf(request), request.params.training);
      const element = standing.elements.find(({ step }) => step?.id === Number(request.params.step));
      const { step, record } = element ?? {};
      if (!element || !step) throw refusal(404, 'The course has no such step');

      const { dueIn } = standing.subscription;
      const detail: StepDetailAnswer = {
        stepId: step.id,
        stepWidget: step.kind,
        stepTitle: step.title,
        stepDescription: completeText(step.description ?? '', frontUrlOf(callerOf(request).company, request)),
        stepTotalTimeSpent: record?.secondsSpent ?? 0,
        userstepstateState: record?.state ?? null,
        deadline: step.deadline ?? (dueIn === undefined ? null : fromToday(dueIn, '23:59:59')),
        timezone: 'Europe/Paris',
      };
      return { step: detail, nav: toNeighbours(standing, element) };
    },
  );

  const serve = (path: string, toContent: (element: Element, frontUrl: string) => StepContentAnswer) =>
    scope.get<{ Params: { step: string } }>(path, async (request) => {
      const caller = callerOf(request);
      const element = findContent(caller, Number(request.params.step));
      if (!element) throw refusal(404, 'The user does not follow the course of this step');
      return isOpen(element.module) ? toContent(element, frontUrlOf(caller.company, request)) : {};
    });

  serve('/step_text/:step', ({ step }, frontUrl) => ({
    content: completeText(step?.text ?? STORED_ON_PAPER, frontUrl),
  }));
  for (const path of ['/step_video/:step', '/step_webcast/:step', '/step_screencast_omatic/:step/true']) {
    serve(path, ({ step }, frontUrl) => completeRecord(step?.content ?? FILM, frontUrl));
  }
  serve('/step_iframe/:step', ({ step }, frontUrl) => completeRecord(step?.content ?? NO_PAGE, frontUrl));
  serve('/step_document/:step', ({ step }, frontUrl) => {
    const { tempLink, ...content } = step?.content ?? NO_PAGE;
    return completeRecord({ ...content, ...(tempLink && { tempLink: linkFor({ path: tempLink }) }) }, frontUrl);
  });
};
