// The same page plays packages in the app, without a network.
import * as player from '../../src/webPages/built/scormPlayer';
import { readPackageFile } from '../archives';
import { contentTypeOf, sendPart } from '../files';
import { type PackageVisit, type Platform, refusal, type Subject } from '../platform';
import { openScormState, scormDetailsOf } from '../scormRecords';
import { findContent } from '../stepRecords';
import { escapeHtml } from '../webPage';

const LOCALHOST = /(?:^|\.)localhost$/i;

/** Packages ask for it where they offer to start again. */
const RESTART = `function restartPackage(){ReactNativeWebView.postMessage('{"type":"restart","obj":true}')}`;

/** The player's page gives storage to the pages of packages to which the browser refuses its own. */
const PREPARATION = '<script>try{(opener||parent).preparePage(window)}catch{}</script>';

const withPreparation = (page: Buffer): Buffer =>
  Buffer.from(page.toString().replace(/^(?:\s*<!doctype[^>]*>)?/i, (start) => start + PREPARATION));

/** How the package is started. All that it gets to know of the learner is here. */
function toLaunchRecord(visit: PackageVisit, folder: string): object {
  const { company, user, stepId } = visit;
  const { idstep, datafromlms, masteryscore, maxtime, timelimitaction, completionthreshold, href } =
    scormDetailsOf(stepId);
  const { firstname, lastname } = user.profile;
  const { id, packageValues = {} } = openScormState(visit, stepId);
  return {
    username: `${escapeHtml(firstname)} ${escapeHtml(lastname)}`,
    login: escapeHtml(user.username),
    userid: user.id,
    itemdatafromlms: datafromlms,
    itemmasteryscore: masteryscore,
    itemmaxtime: maxtime,
    itemtimelimitaction: timelimitaction,
    completionthreshold,
    userstepstateId: id,
    initialData: packageValues,
    companyId: company.id,
    OS: 'web',
    launchUrl: `${folder}/${idstep}/${href}`,
    texts: { language: 'en', title: 'Course content', close: 'Close' },
  };
}

/** Packages that are played online. Each visit has a folder of its own, which nobody can guess. */
export const onlinePackages: Subject = (scope, platform: Platform) => {
  scope.get<{ Params: { filesToken: string; '*': string } }>('/:filesToken/*', async (request, reply) => {
    const { filesToken, '*': path } = request.params;
    const visit = [...platform.state.packageVisits.values()].find((known) => known.filesToken === filesToken);
    if (!visit) throw refusal(404, 'Nobody plays a package here');

    const app = platform.ports.app;
    const hosts = LOCALHOST.test(request.hostname) ? ['localhost', '*.localhost'] : [request.hostname];
    const ancestors = hosts.map((host) => `${request.protocol}://${host}:${app}`).join(' ');
    reply.header('Content-Security-Policy', `frame-ancestors 'self' ${ancestors}`).header('Cache-Control', 'no-cache');

    const ownFiles: Record<string, () => string> = {
      'index.html': () => Buffer.from(player.page, 'base64').toString(),
      'index.js': () => Buffer.from(player.script, 'base64').toString(),
      'offlineConfig.js': () =>
        `var offlineConfig=${JSON.stringify(toLaunchRecord(visit, `/online/${filesToken}`))};${RESTART}`,
    };
    const ownFile = Object.hasOwn(ownFiles, path) && ownFiles[path];
    if (ownFile) return reply.type(contentTypeOf(path)).send(ownFile());

    const [folder, ...steps] = path.split('/');
    const name = findContent(visit, visit.stepId)?.step?.package;
    const file = name && folder === String(visit.stepId) ? await readPackageFile(name, steps.join('/')) : null;
    if (!file) return reply.callNotFound();
    reply.type(contentTypeOf(path));
    return sendPart(request, reply, path.endsWith('.html') ? withPreparation(file) : file);
  });
};
