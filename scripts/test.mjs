import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { build } from './build.mjs';
import { checkTexts, checkTypes, lint } from './checks.mjs';
import { ROOT, runTool } from './processes.mjs';
import { installChromium, installPackages } from './setup.mjs';

/** @typedef {{ passed: number, failed: number, retried?: string[], output?: string }} Result */

const reports = mkdtempSync(path.join(tmpdir(), 'reports-'));
process.on('exit', () => rmSync(reports, { recursive: true, force: true }));

const REPORTER = './scripts/progress.mjs';

const total = { passed: 0, failed: 0 };

/** The time since the command was started, or since `start`. */
const tellTime = (start = 0) => `(${((performance.now() - start) / 1000).toFixed(1)} s)`;

/** The parts at work. Some of them note in a file how far they are. */
const running = new Set();
const progressOf = (name) => path.join(reports, `${name}.progress`);

function tellProgress() {
  if (running.size === 0) return;
  const parts = [...running].map((name) => {
    const file = progressOf(name);
    return existsSync(file) ? `${name} (${readFileSync(file, 'utf8')})` : name;
  });
  console.log(`Running ${parts.join(', ')} … ${tellTime()}`);
}
setInterval(tellProgress, 60_000).unref();

/**
 * Runs one part and tells its result at once, so that parts can run side by side.
 *
 * @param {string} name
 * @param {() => Promise<Result>} work
 */
async function part(name, work) {
  const start = performance.now();
  running.add(name);
  const fail = ({ message }) => ({ passed: 0, failed: 1, retried: [], output: message });
  const { passed, failed, retried = [], output } = await work().catch(fail);
  running.delete(name);
  total.passed += passed;
  total.failed += failed;
  console.log(`${failed ? '✗' : '✓'} ${name}: ${passed} passed, ${failed} failed ${tellTime(start)}`);
  for (const test of retried) console.log(`  passed only at the second try: ${test}`);
  if (failed) console.log(`\n${output.trim()}\n`);
}

/** A check that holds or not. */
async function asOne(check) {
  const { ok, output } = await check;
  return { passed: ok ? 1 : 0, failed: ok ? 0 : 1, output };
}

const buildAsOne = (platform) => asOne(build(platform).then(() => ({ ok: true })));

/**
 * The runners' own reports tell how many tests passed and failed.
 * One that ends badly for another reason than a test has failed as well.
 */
async function countTests(runner, file, read) {
  const { ok, output } = await runner;
  const counted = existsSync(file) ? read(JSON.parse(readFileSync(file, 'utf8'))) : { passed: 0, failed: 0 };
  return {
    ...counted,
    failed: ok ? counted.failed : Math.max(counted.failed, 1),
    output: output.replace(/^PASS .*\n/gm, ''),
  };
}

/** See `jest.setup.ts`. */
const findRetriedTests = ({ name, assertionResults }) =>
  assertionResults
    .filter(({ status, invocations }) => status === 'passed' && invocations > 1)
    .map(({ fullName }) => `${path.relative(ROOT, name)} ${fullName}`);

function runTests() {
  const file = path.join(reports, 'tests.json');
  const options = ['--ci', '--json', `--outputFile=${file}`, '--reporters=default', `--reporters=${REPORTER}`];
  const runner = runTool('jest', options, { env: { PROGRESS_FILE: progressOf('tests') } });
  return countTests(runner, file, ({ numPassedTests, numFailedTests, numRuntimeErrorTestSuites, testResults }) => ({
    passed: numPassedTests,
    failed: numFailedTests + numRuntimeErrorTestSuites,
    retried: testResults.flatMap(findRetriedTests),
  }));
}

const listJourneys = ({ specs = [], suites = [] }) => [...specs, ...suites.flatMap(listJourneys)];

const findRetried = (report) =>
  listJourneys(report)
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `${file}:${line} ${title}`);

/** With hundreds of them, a busy machine lets one fail now and then. One that fails twice has failed. */
async function runJourneys() {
  await installChromium();
  tellProgress();
  const file = path.join(reports, 'journeys.json');
  const runner = runTool('playwright', ['test', '--retries=1', `--reporter=dot,json,${REPORTER}`], {
    env: { PLAYWRIGHT_JSON_OUTPUT_FILE: file, PROGRESS_FILE: progressOf('journeys') },
  });
  return countTests(runner, file, (report) => ({
    passed: report.stats.expected + report.stats.flaky,
    failed: report.stats.unexpected + report.errors.length,
    retried: findRetried(report),
  }));
}

async function buildBoth() {
  await part('web bundle', () => buildAsOne('web'));
  await part('bundles for phones', () => buildAsOne('phones'));
}

async function main() {
  await installPackages();
  await Promise.all([
    part('types', () => asOne(checkTypes())),
    part('lint', () => asOne(lint())),
    part('texts', () => asOne(checkTexts())),
  ]);
  await Promise.all([part('tests', runTests), buildBoth()]);
  await part('journeys', runJourneys);
}

main()
  .catch((error) => {
    console.error(error.message);
    total.failed += 1;
  })
  .finally(() => {
    console.log(`${total.passed} passed, ${total.failed} failed ${tellTime()}`);
    process.exit(total.failed ? 1 : 0);
  });
