import { type Fault, type LastingFault, refusal, type Subject } from '../platform';
import { type PushMessage, pushTo } from '../push';
import type { Company } from '../scenarios/types';
import { createState } from '../state';

const LOOPBACK = /^(?:::ffff:)?127\.|^::1$/;

const RESET = {
  type: 'object',
  required: ['scenario'],
  additionalProperties: false,
  properties: { scenario: { type: 'string' } },
};

const FAULT = {
  type: 'object',
  // For the next calls of one kind, or for some of all.
  oneOf: [{ required: ['method', 'path'] }, { required: ['every'] }],
  dependencies: { body: ['status'] },
  additionalProperties: false,
  properties: {
    method: { type: 'string', pattern: '^[A-Z]+$' },
    path: { type: 'string', pattern: '^/' },
    times: { type: 'integer', minimum: 1, default: 1 },
    every: { type: 'integer', minimum: 1 },
    delay: { type: 'number', minimum: 0 },
    status: { type: 'integer', minimum: 200, maximum: 599 },
    body: {},
    drop: { enum: ['before', 'after'] },
  },
};

export interface ChangedSetting {
  company: string;
  section: string;
  key: string;
  value: unknown;
}

const SETTING = {
  type: 'object',
  required: ['company', 'section', 'key', 'value'],
  additionalProperties: false,
  properties: { company: { type: 'string' }, section: { type: 'string' }, key: { type: 'string' }, value: {} },
};

export interface CompanyMessage {
  /** The company's subdomain, or a channel that somebody listens to. */
  to: string;
  event: string;
  data?: unknown;
}

const MESSAGE = {
  type: 'object',
  required: ['to', 'event'],
  additionalProperties: false,
  properties: { to: { type: 'string' }, event: { type: 'string' }, data: {} },
};

export interface SentPush extends PushMessage {
  company: string;
  /** Id of the user. */
  user: number;
}

const TEXT = { type: 'string' };

const PUSH = {
  type: 'object',
  required: ['company', 'user', 'title', 'body', 'data'],
  additionalProperties: false,
  properties: {
    company: TEXT,
    user: { type: 'integer' },
    title: TEXT,
    body: TEXT,
    // Push services for phones carry nothing else.
    data: { type: 'object', additionalProperties: TEXT },
  },
};

/** A company's look and one section of its settings are both named "customization". They share no key. */
function findSettings(companies: Company[], { company: name, section, key }: ChangedSetting) {
  const company = companies.find(({ subdomain }) => subdomain === name);
  const sections: [string, Record<string, unknown>][] = company
    ? [['customization', company.customization], ['flags', company.flags], ...Object.entries(company.settings)]
    : [];
  return sections.find(([known, values]) => known === section && Object.hasOwn(values, key))?.[1];
}

/** Lets tests and demos steer the platform. For callers from elsewhere it does not exist. */
export const control: Subject = (scope, platform) => {
  scope.addHook('onRequest', async ({ ip }, reply) => {
    if (!LOOPBACK.test(ip)) return reply.callNotFound();
  });

  scope.post<{ Body: { scenario: string } }>('/reset', { schema: { body: RESET } }, async ({ body }, reply) => {
    platform.state = createState(body.scenario);
    return reply.code(204).send();
  });

  const isLasting = (body: Fault | Omit<LastingFault, 'calls'>): body is Omit<LastingFault, 'calls'> => 'every' in body;

  scope.post<{ Body: Fault | Omit<LastingFault, 'calls'> }>(
    '/faults',
    { schema: { body: FAULT } },
    async ({ body }, reply) => {
      if (isLasting(body)) platform.state.lastingFaults.push({ ...body, calls: 0 });
      else platform.state.faults.push(body);
      if (body.drop) scope.server.closeIdleConnections();
      return reply.code(204).send();
    },
  );

  scope.post<{ Body: ChangedSetting }>('/settings', { schema: { body: SETTING } }, async ({ body }, reply) => {
    const { company, section, key, value } = body;
    const values = findSettings(platform.state.data.companies, body);
    if (!values) return reply.code(400).send({ message: `"${company}" has no setting "${key}" in "${section}"` });

    values[key] = value;
    return reply.code(204).send();
  });

  scope.post<{ Body: CompanyMessage }>('/emit', { schema: { body: MESSAGE } }, async ({ body }, reply) => {
    const { to, event, data } = body;
    const company = platform.state.data.companies.find(({ subdomain }) => subdomain === to);
    const lines = company
      ? [...platform.companyLines].filter(({ companyId }) => companyId === String(company.id))
      : [...platform.channelLines].filter(({ channel }) => channel === to);
    if (!company && lines.length === 0) {
      return reply.code(400).send({ message: `There is no company "${to}", and nobody listens to such a channel` });
    }
    for (const line of lines) line.send(event, data);
    return reply.code(204).send();
  });

  scope.post<{ Body: SentPush }>('/push', { schema: { body: PUSH } }, async ({ body }) => {
    const { company: name, user: userId, ...message } = body;
    const company = platform.state.data.companies.find(({ subdomain }) => subdomain === name);
    const user = company?.users.find(({ id }) => id === userId);
    if (!company || !user) throw refusal(400, `"${name}" has no user ${userId}`);
    return pushTo(platform, { company, user }, message);
  });

  scope.post('/expire-tokens', async (_request, reply) => {
    for (const session of platform.state.sessions) session.isExpired = true;
    return reply.code(204).send();
  });

  scope.get('/requests', async () => platform.state.requests);
  scope.get('/mails', async () => platform.state.mails);
  scope.get('/reports', async () => platform.state.reports);
};
