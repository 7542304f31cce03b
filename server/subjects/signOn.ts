import type { FastifyReply, FastifyRequest } from 'fastify';
import { textFields } from '../bodies';
import { frontUrlOf, isOfSameServer } from '../frontUrl';
import { type Platform, refusal, type Subject } from '../platform';
import type { Company, User } from '../scenarios/types';
import { openSession } from '../sessions';
import { drawWebPage, escapeHtml, WEB_PAGE } from '../webPage';

type Outcome = { access_token: string; refresh_token: string } | { error: string };

interface SignOn {
  Querystring: { subdomain: string; deepLinkUrlPrefix?: string };
  Body: { username: string; password: string };
}

/** The link scheme of the app. */
const APP = 'tarvion:';

const REFUSALS: Record<NonNullable<User['refusal']>, string> = {
  user_suspended: 'user_suspend',
  user_not_activated: 'user_pending',
};

const form = (note = '') => `
  ${note && `<p role="alert">${escapeHtml(note)}</p>`}
  <form method="post">
    <label>Name <input name="username" autocomplete="username" autocapitalize="none" required /></label>
    <label>Password <input name="password" type="password" autocomplete="current-password" required /></label>
    <button>Sign in</button>
  </form>`;

function signIn({ state }: Platform, company: Company, { username, password }: SignOn['Body']): Outcome {
  const user = company.users.find((known) => known.username === username && known.password === password);
  if (!user) return { error: 'not_found' };
  if (user.refusal) return { error: REFUSALS[user.refusal] };
  const { accessToken, refreshToken } = openSession(state.sessions, 'middleware', { company, user });
  return { access_token: accessToken, refresh_token: refreshToken };
}

/** Tokens follow this address, so it has to be one of the app's own. */
function checkReturn(address: string, request: FastifyRequest): URL {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  if (url && (url.protocol === APP || isOfSameServer(url, request))) return url;
  throw refusal(400, 'The way back leads to strangers');
}

/** The pages on which people sign in with the company's own accounts. */
const signOn =
  (pages: { inBrowser: string; inApp?: string }): Subject =>
  (scope, platform) => {
    const findCompany = ({ query }: FastifyRequest<SignOn>): Company => {
      const company = platform.state.data.companies.find(({ subdomain }) => subdomain === query.subdomain);
      if (!company) throw refusal(404, 'Unknown company');
      return company;
    };
    const show = (reply: FastifyReply, { name }: Company, note?: string) =>
      reply.type(WEB_PAGE).send(drawWebPage(`${name} account`, form(note)));

    // As identity providers do: it cuts the tie between the window and the page that has opened it.
    scope.addHook('onRequest', async (_request, reply) => {
      reply.header('Cross-Origin-Opener-Policy', 'same-origin');
    });

    const inBrowser = { querystring: textFields('subdomain', 'deepLinkUrlPrefix') };
    scope.get<SignOn>(pages.inBrowser, { schema: inBrowser }, async (request, reply) => {
      checkReturn(request.query.deepLinkUrlPrefix ?? '', request);
      return show(reply, findCompany(request));
    });
    const body = textFields('username', 'password');
    scope.post<SignOn>(pages.inBrowser, { schema: { ...inBrowser, body } }, async (request, reply) => {
      const address = checkReturn(request.query.deepLinkUrlPrefix ?? '', request);
      const outcome = signIn(platform, findCompany(request), request.body);
      for (const [name, value] of Object.entries(outcome)) address.searchParams.set(name, value);
      return reply.redirect(address.href, 303);
    });

    if (!pages.inApp) return;
    const querystring = textFields('subdomain');
    scope.get<SignOn>(pages.inApp, { schema: { querystring } }, async (request, reply) =>
      show(reply, findCompany(request)),
    );
    scope.post<SignOn>(pages.inApp, { schema: { querystring, body } }, async (request, reply) => {
      const company = findCompany(request);
      const outcome = signIn(platform, company, request.body);
      if ('error' in outcome) return show(reply, company, 'You cannot sign in with this name and password.');
      const pair = encodeURIComponent(JSON.stringify(outcome));
      return reply.redirect(`${frontUrlOf(company, request)}/SigninSaml/mobile#${pair}`, 303);
    });
  };

// The slash tells the page for a browser from the one for the app's own web view.
export const samlSignOn = signOn({ inBrowser: '/mobile/', inApp: '/mobile' });
export const oauthSignOn = signOn({ inBrowser: '/mobile' });
