import { join } from 'node:path';
import { TEXTS } from '../bodies';
import type { Visit } from '../pages/packagePlayer';
import { refusal, type Subject } from '../platform';
import { applyPackageState, openScormState, storePackageValues } from '../scormRecords';
import { createToken } from '../sessions';
import { findPlace } from '../stepRecords';
import { escapeHtml, WEB_PAGE } from '../webPage';

/** What the player's page sends. */
interface Report {
  values?: Record<string, string>;
  state?: Record<string, string>;
  isRestarted?: boolean;
}

const REPORT = {
  type: 'object',
  additionalProperties: false,
  properties: { values: TEXTS, state: TEXTS, isRestarted: { type: 'boolean' } },
};

interface Opening {
  Params: { training: string; step: string };
  Querystring: { token?: string; deepLinkRedirectUri?: string };
}

/** The app's own links. Any other could run as a script of the page. */
const RETURN_LINK = /^tarvion:\/\//;

async function buildScript(): Promise<string> {
  // Whoever shows no page does without it.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: [join(__dirname, '../pages/packagePlayer.ts')],
    bundle: true,
    minify: true,
    write: false,
  });
  return outputFiles.map(({ text }) => text).join('');
}

const drawPage = (visit: Visit): string => `<!DOCTYPE html>
<html lang="en">
  <head>
    <script src="/frame/bridge.js"></script>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escapeHtml(visit.title)}</title>
    <style>
      html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; border: 0; overflow: hidden; }
    </style>
  </head>
  <body>
    <script type="application/json" id="visit">${JSON.stringify(visit).replaceAll('<', '\\u003c')}</script>
    <script src="/Mobile/scorm/player.js"></script>
  </body>
</html>`;

/** The page that plays a package for whoever has the token of a learner. */
export const scormPlayer: Subject = (scope, platform) => {
  let script: Promise<string> | undefined;

  scope.get('/player.js', async (_request, reply) => {
    script ??= buildScript();
    return reply
      .header('Cache-Control', 'no-cache')
      .type('text/javascript; charset=utf-8')
      .send(await script);
  });

  scope.get<Opening>('/:training/:step', async ({ params, query, protocol, hostname }, reply) => {
    const { state, ports } = platform;
    const caller = state.sessions.find(({ accessToken, isExpired }) => accessToken === query.token && !isExpired);
    if (caller?.api !== 'middleware') throw refusal(401, 'The token opens nothing');
    const stepId = Number(params.step);
    const { standing, element } = findPlace(caller, stepId);
    if (!element?.step?.package || standing?.course.id !== Number(params.training))
      throw refusal(404, 'The user does not follow the course of this package');
    if (!RETURN_LINK.test(query.deepLinkRedirectUri ?? '')) throw refusal(400, 'The way back leads to strangers');

    const [pageToken, filesToken] = [createToken(), createToken()];
    const { company, user } = caller;
    state.packageVisits.set(pageToken, { company, user, stepId, filesToken });
    const page = drawPage({
      title: element.step.title,
      packageUrl: `${protocol}://${hostname}:${ports.packages}/online/${filesToken}/index.html`,
      savingPath: `/Mobile/scorm/visits/${pageToken}`,
      returnLink: query.deepLinkRedirectUri ?? '',
      userstepstateId: openScormState(caller, stepId).id,
      trainingId: standing.course.id,
      stepId,
    });
    return reply.header('Cache-Control', 'no-store').header('Referrer-Policy', 'no-referrer').type(WEB_PAGE).send(page);
  });

  scope.post<{ Params: { visitToken: string }; Body: Report }>(
    '/visits/:visitToken',
    { schema: { body: REPORT } },
    async ({ params, body: { values = {}, state, isRestarted } }, reply) => {
      const visit = platform.state.packageVisits.get(params.visitToken);
      if (!visit) throw refusal(404, 'Nobody plays a package here');
      const record = openScormState(visit, visit.stepId);
      if (isRestarted) record.packageValues = {};
      storePackageValues(record, values);
      if (state) applyPackageState(record, state);
      return reply.code(204).send();
    },
  );
};
