import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { constants } from 'node:os';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** The installed tools' own start files: they run the same on every system, without a shell. */
const TOOLS = {
  biome: '@biomejs/biome/bin/biome',
  expo: 'expo/bin/cli',
  jest: 'jest/bin/jest.js',
  playwright: '@playwright/test/cli.js',
  tsc: 'typescript/bin/tsc',
};

/** Expo asks nothing of the network, and leaves the configuration of the types alone. */
export const QUIET_EXPO = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' };

const PATIENCE_MS = 5000;

/** @type {Set<import('node:child_process').ChildProcess>} */
const children = new Set();

let isStopping = false;

/** Nothing that was started here outlives this process, and each gets the time to end what it started itself. */
async function stop(signal) {
  if (isStopping) return;
  isStopping = true;
  const ends = [...children].map((child) => once(child, 'close'));
  for (const child of children) child.kill('SIGINT');
  await Promise.race([Promise.all(ends), setTimeout(PATIENCE_MS)]);
  process.exit(128 + constants.signals[signal]);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
process.on('exit', () => {
  for (const child of children) child.kill();
});

// A killed npm takes only its shell along and would leave this process behind, with the port that it holds.
if (process.env.npm_lifecycle_event) {
  const parent = process.ppid;
  setInterval(() => process.ppid !== parent && stop('SIGTERM'), 500).unref();
}

/**
 * Starts a program in the project's folder, without a keyboard.
 *
 * @param {string} command
 * @param {string[]} args
 * @param {import('node:child_process').SpawnOptions} [options] `env` is added to this process's own
 */
export function start(command, args, { env, ...options } = {}) {
  const child = spawn(command, args, {
    cwd: ROOT,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
    ...options,
  });
  children.add(child);
  child.once('close', () => children.delete(child));
  return child;
}

/**
 * @param {keyof typeof TOOLS} tool
 * @param {string[]} args
 * @param {import('node:child_process').SpawnOptions} [options]
 */
export const startTool = (tool, args, options) =>
  start(process.execPath, [`node_modules/${TOOLS[tool]}`, ...args], options);

/**
 * @param {import('node:child_process').ChildProcess} child
 * @returns {Promise<{ ok: boolean, output: string }>} how it ended, and all that it printed
 */
function finish(child) {
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream?.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((resolve) => {
    child.once('error', (error) => resolve({ ok: false, output: error.message }));
    // While this process stops, its work must not go on to the next step.
    child.once('close', (code) => isStopping || resolve({ ok: code === 0, output }));
  });
}

/** @param {Parameters<typeof start>} call */
export const run = (...call) => finish(start(...call));

/** @param {Parameters<typeof startTool>} call */
export const runTool = (...call) => finish(startTool(...call));
