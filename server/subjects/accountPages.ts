import type { FastifyRequest } from 'fastify';
import { textFields } from '../bodies';
import { frontUrlOf } from '../frontUrl';
import { setPassword } from '../passwords';
import { type Platform, refusal, type Subject, withoutQuery } from '../platform';
import type { User } from '../scenarios/types';
import { type Caller, createToken } from '../sessions';
import { drawWebPage, WEB_PAGE } from '../webPage';

const PAGES = { activate: 'Activate your account', password: 'Choose a new password' };

/** Sends somebody the link to a page that is meant for nobody else. */
export function mailLink(platform: Platform, caller: Caller, page: keyof typeof PAGES, request: FastifyRequest): void {
  const { company, user } = caller;
  const path = `/account/${page}/${createToken()}`;
  platform.state.mailedLinks.set(path, caller);
  platform.state.mails.push({
    to: user.profile.email,
    company: company.subdomain,
    subject: PAGES[page],
    link: frontUrlOf(company, request) + path,
  });
}

const PASSWORD_FORM = `
  <form method="post">
    <label>New password <input name="password" type="password" autocomplete="new-password" required /></label>
    <button>Save</button>
  </form>`;

const DONE = '<p>You can sign in to the app now.</p>';

/** Where the links in mails lead. */
export const accountPages: Subject = (scope, platform) => {
  const findUser = ({ url }: FastifyRequest): User => {
    const caller = platform.state.mailedLinks.get(withoutQuery(url));
    if (!caller) throw refusal(404, 'This link is not valid any more');
    return caller.user;
  };

  scope.get('/activate/:token', async (request, reply) => {
    const user = findUser(request);
    if (user.refusal === 'user_not_activated') delete user.refusal;
    return reply.type(WEB_PAGE).send(drawWebPage('Your account is ready', DONE));
  });

  scope.get('/password/:token', async (request, reply) => {
    findUser(request);
    return reply.type(WEB_PAGE).send(drawWebPage(PAGES.password, PASSWORD_FORM));
  });

  const schema = { body: textFields('password') };
  scope.post<{ Body: { password: string } }>('/password/:token', { schema }, async (request, reply) => {
    const user = findUser(request);
    setPassword(user, request.body.password);
    user.isPasswordExpired = false;
    platform.state.mailedLinks.delete(withoutQuery(request.url));
    return reply.type(WEB_PAGE).send(drawWebPage('Your password is changed', DONE));
  });
};
