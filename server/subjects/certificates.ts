import type { MobileSubject } from '../apis';
import { type Platform, refusal, type Subject } from '../platform';
import type { Certificate, Profile } from '../scenarios/types';
import { type Caller, findByToken } from '../sessions';
import { readSigned, sign } from '../signatures';
import { drawWebPage, escapeHtml, WEB_PAGE } from '../webPage';

/** In milliseconds. */
const LIFETIME = 10 * 60_000;

/** Opens the certificates of one user, and nothing else. */
interface Access {
  certificatesOf: number;
  company: string;
  end: number;
}

export const certificateAccess: MobileSubject = (scope, { callerOf }) => {
  scope.get('/generate-embedded-view-access', async (request) => {
    const { company, user } = callerOf(request);
    const access: Access = { certificatesOf: user.id, company: company.subdomain, end: Date.now() + LIFETIME };
    return { accessToken: sign(access) };
  });
};

function findByAccess({ state }: Platform, token: string | undefined): Caller | undefined {
  const access = readSigned<Access>(token);
  if (!access?.certificatesOf || access.end < Date.now()) return undefined;
  const company = state.data.companies.find(({ subdomain }) => subdomain === access.company);
  const user = company?.users.find(({ id }) => id === access.certificatesOf);
  return company && user && { company, user };
}

/** The older page knows the middleware's own tokens. */
const findBySession = ({ state }: Platform, token: string | undefined): Caller | undefined =>
  findByToken(state.sessions, 'middleware', token);

function drawCertificate({ name, image }: Certificate, { firstname, lastname }: Profile): string {
  const learner = escapeHtml(`${firstname} ${lastname}`);
  const picture = image ? `<img src="${escapeHtml(image)}" alt="" width="120" />` : '';
  return drawWebPage(`Certificate: ${name}`, `${picture}<p>${learner} has finished this course.</p>`);
}

/** Opens in any browser, for whoever has the link: neither the link nor the page may stay anywhere. */
const certificatePage =
  (path: string, parameter: string, findCaller: typeof findByAccess): Subject =>
  (scope, platform) => {
    scope.get<{ Params: { id: string }; Querystring: Record<string, string | undefined> }>(
      path,
      async (request, reply) => {
        reply.headers({ 'Referrer-Policy': 'no-referrer', 'Cache-Control': 'no-store' });
        const caller = findCaller(platform, request.query[parameter]);
        if (!caller) throw refusal(401, 'The link opens nothing');
        const certificate = caller.user.certificates.find(({ id }) => String(id) === request.params.id);
        if (!certificate) throw refusal(404, 'The user has no such certificate');
        return reply.type(WEB_PAGE).send(drawCertificate(certificate, caller.user.profile));
      },
    );
  };

export const certificates = certificatePage('/view/:id', 'bearer', findByAccess);
export const olderCertificates = certificatePage('/:id', 'token', findBySession);
