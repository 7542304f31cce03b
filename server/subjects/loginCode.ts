import type { Subject } from '../platform';
import { createToken } from '../sessions';
import { drawWebPage, escapeHtml, WEB_PAGE } from '../webPage';

/** Signs the learner of "acme" in once: on a phone by its camera, here by a press. */
export const loginCode: Subject = (scope, platform) => {
  scope.get<{ Querystring: { originUrl?: string } }>('/login-code', async ({ protocol, host, query }, reply) => {
    const token = createToken();
    const acme = platform.state.data.companies.find(({ subdomain }) => subdomain === 'acme');
    for (const user of acme?.users ?? []) if (user.username === 'learner') user.oneTimeToken = token;

    const link = new URL(`${protocol}://${host}/mobileauth`);
    link.search = `?token=${token}&appType=aws`;
    if (query.originUrl) link.searchParams.set('originUrl', query.originUrl);
    // Whoever draws no code does without it.
    const { default: encodeQR } = await import('qr');
    const content = `${encodeQR(link.href, 'svg')}<a href="${escapeHtml(link.href)}">Sign in</a>`;
    return reply.type(WEB_PAGE).send(drawWebPage('Scan to sign in', content));
  });
};
