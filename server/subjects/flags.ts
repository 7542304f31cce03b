import { refusal, type Subject } from '../platform';
import { NO_FLAGS } from '../scenarios/flags';

const QUESTION = {
  type: 'object',
  required: ['context'],
  properties: { context: { type: 'object', properties: { company: { type: 'string' } } } },
};

/** Says which features are on for whoever asks. */
export const flags: Subject = (scope, platform) => {
  scope.post<{ Body: { context: { company?: string } } }>('/', { schema: { body: QUESTION } }, async (request) => {
    const { headers, body } = request;
    if (headers['x-client-key'] !== platform.launch.build.TGGL_CLIENT_KEY) throw refusal(403, 'Unknown key');

    const company = platform.state.data.companies.find(({ subdomain }) => subdomain === body.context.company);
    const values = Object.entries(company?.flags ?? NO_FLAGS);
    return Object.fromEntries(values.map(([slug, value]) => [slug, { active: value !== null, value }]));
  });
};
