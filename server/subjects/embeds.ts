import { refusal, type Subject } from '../platform';

/** By the path of a page: how it is best shown. */
const KNOWN: Record<string, ((url: string, host: string) => object) | undefined> = {
  '/demo/handbook.pdf': (href) => ({
    links: {
      file: [
        { href, type: 'text/html' },
        { href, type: 'application/pdf' },
      ],
    },
  }),
  '/demo/player': (href) => ({ links: { player: [{ href }] } }),
  '/site/opinions': (_, host) => ({
    html: `<iframe src="//${host}/site/opinions" title="Opinions" style="border: 0; width: 100%; height: 100vh"></iframe>`,
  }),
};

/** Somebody else's service, which has looked at the pages of many sites. */
export const embeds: Subject = (scope, { launch }) => {
  scope.get<{ Querystring: { api_key?: string; url?: string } }>('/', async ({ query, host }) => {
    if (query.api_key !== launch.build.IFRAMELY_API_KEY) throw refusal(403, 'Unknown key');
    const { url = '' } = query;
    const describe = URL.canParse(url) ? KNOWN[new URL(url).pathname] : undefined;
    if (!describe) throw refusal(404, 'Nobody has looked at this page');
    return { url, ...describe(url, host) };
  });
};

/** Ends the pages that the service makes. */
export const embedScript: Subject = (scope) => {
  scope.get('/', async (_request, reply) => reply.type('text/javascript; charset=utf-8').send(''));
};
