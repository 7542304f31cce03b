import { companyAt } from '../frontUrl';
import { refusal, type Subject } from '../platform';
import type { AccessRequest, Company } from '../scenarios/types';
import { drawWebPage, WEB_PAGE } from '../webPage';

const STATES: Partial<Record<AccessRequest['status'], string>> = {
  none: 'It waits for an answer. Managers find it in the app, behind the bell.',
  refused: 'It was refused.',
};

/** Whoever has the link reads what somebody has asked for, but not who it was. */
const requestPage =
  (definition: number, toTitle: (courseTitle: string, company: Company) => string): Subject =>
  (scope, platform) => {
    scope.get<{ Params: { id: string } }>('/:id', async (request, reply) => {
      const company = companyAt(platform, request);
      const asked = company?.notifications.find(
        (known) => known.definition === definition && String(known.request?.id) === request.params.id,
      )?.request;
      if (!company || !asked) throw refusal(404, 'No such request');
      const course = company.courses.find(({ id }) => id === asked.courseId);
      const title = toTitle(course?.title ?? '', company);
      return reply.type(WEB_PAGE).send(drawWebPage(title, `<p>${STATES[asked.status] ?? 'It was accepted.'}</p>`));
    });
  };

export const registrationRequests = requestPage(25, (title) => `A place in “${title}”`);
export const accountRequests = requestPage(61, (_, { name }) => `An account at ${name}`);
export const publicationRequests = requestPage(68, (title) => `“${title}” in the catalogue`);
