import type { FastifyRequest } from 'fastify';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import { createUser } from '../scenarios/createUser';
import type { Company, User } from '../scenarios/types';
import { findFreeId } from '../talks';
import { mailLink } from './accountPages';
import { LANGUAGES } from './languages';

type Form = Record<'email' | 'username' | 'password' | 'firstname' | 'lastname' | 'idcompany' | 'idlanguage', string>;

const FORM = textFields('email', 'username', 'password', 'firstname', 'lastname', 'idcompany', 'idlanguage');

const NAME = textFields('username', 'idcompany');

const TAKEN = { error: 'This username is taken' };

const findUser = ({ users }: Company, name: string) => users.find(({ username }) => username === name);

/** Whoever signs up has to follow the link in a mail before the first sign-in. */
function register(company: Company, { idlanguage, ...identity }: Form): User {
  const { users } = company;
  const user: User = { ...createUser({ ...identity, id: findFreeId(company) }), refusal: 'user_not_activated' };
  const language = LANGUAGES.find((known) => String(known.id) === idlanguage);
  if (language?.culture) user.locale = language.culture;
  users.push(user);
  return user;
}

/** What somebody without a session can ask for: an account, and a new password. */
export const registration: MiddlewareSubject = (scope, { checkApp, companyOf, findCompany }, platform) => {
  const companyWithId = (request: FastifyRequest, id: string): Company => {
    const company = companyOf(request);
    if (String(company.id) !== id) throw refusal(400, 'The company has another id');
    return company;
  };

  scope.get<{ Querystring: Pick<Form, 'username' | 'idcompany'> }>(
    '/users/isUniqueUser',
    { schema: { querystring: NAME } },
    async (request, reply) => {
      const { username, idcompany } = request.query;
      return findUser(companyWithId(request, idcompany), username) ? reply.code(400).send(TAKEN) : {};
    },
  );

  scope.post<{ Body: Form }>('/users', { schema: { body: FORM } }, async (request, reply) => {
    const company = companyWithId(request, request.body.idcompany);
    if (findUser(company, request.body.username)) return reply.code(400).send(TAKEN);

    const user = register(company, request.body);
    mailLink(platform, { company, user }, 'activate', request);
    return { id: user.id };
  });

  const schema = { body: textFields('username_recovery') };
  scope.post<{ Body: { username_recovery: string } }>(
    '/users/ResetPassword/postUsername',
    { schema },
    async (request) => {
      const company = companyOf(request);
      const user = findUser(company, request.body.username_recovery);
      if (user) mailLink(platform, { company, user }, 'password', request);
      // Who has an account here is nobody else's business.
      return {};
    },
  );

  /** For whoever has forgotten where to sign in. */
  scope.get<{ Querystring: { username: string } }>(
    '/users/sendSubDomainRemindMail',
    { schema: { querystring: textFields('username') } },
    async (request) => {
      checkApp(request);
      const known = platform.state.data.companies.filter(
        (company) => findCompany(company.subdomain) && findUser(company, request.query.username),
      );
      for (const company of known) {
        const to = findUser(company, request.query.username)?.profile.email ?? '';
        const link = frontUrlOf(company, request);
        platform.state.mails.push({ to, company: company.subdomain, subject: 'Your learning platform', link });
      }
      return known.map(({ subdomain }) => subdomain);
    },
  );
};
