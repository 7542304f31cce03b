import type { CmiMap, LaunchRecord } from '@/modules/scorm/types';
import { decodeHtmlEntities } from '@/utils/htmlText';
import type { Version } from './versions';

export type Report = (type: 'data' | 'ui' | 'log', obj: unknown) => void;

/** What a package calls, under the names of its version. Everything is text. */
export interface RunTime {
  initialize: (parameter?: string) => string;
  finish: (parameter?: string) => string;
  getValue: (element: string) => string;
  setValue: (element: string, value: unknown) => string;
  commit: (parameter?: string) => string;
  getLastError: () => string;
  getErrorString: (code: string) => string;
  getDiagnostic: (code: string) => string;
  /** Finishes for a package that has left without doing so. */
  end: () => void;
}

const { compare } = new Intl.Collator('en', { numeric: true });

/** What stands for none. */
const NO_STATUS: unknown[] = [undefined, null, '', 'not attempted', 'unknown'];

/** An entry of a list begins with its id and its type, on which the rest of it depends. */
const toRank = (element: string): string => element.replace(/\.id$/, '.0').replace(/\.type$/, '.1');

/** Milliseconds for which a package can keep its page busy, as with a question. After more than that the device has slept. */
const LONGEST_PAUSE = 30_000;

const hasValue = (value: unknown): boolean => value !== undefined && value !== null && value !== '';

/** Whether the package continues where it was left, begins, or neither. */
function getEntry({ names }: Version, { initialData }: LaunchRecord): string {
  if (initialData[names.exit] === 'suspend') return 'resume';
  return NO_STATUS.includes(initialData[names.status]) ? 'ab-initio' : '';
}

export function createRunTime(version: Version, launch: LaunchRecord, report: Report): RunTime {
  const { scormtype, Model, names, formatTime, formatPassingScore, judge } = version;
  const { initialData, itemmasteryscore: passingScore } = launch;
  const model = new Model({ logLevel: 'NONE', mastery_override: false });

  /** What the platform knows, once it has all reports. */
  const known: CmiMap = { ...initialData };
  /** Milliseconds in which the page has shown. */
  let timeSpent = 0;
  let countedUntil = 0;
  let isShown = true;
  let ticker: ReturnType<typeof setInterval> | undefined;
  let hasOwnTime = false;
  let exit = '';
  let lastState = '';

  function load(values: CmiMap): void {
    for (const element of Object.keys(values).sort((a, b) => compare(toRank(a), toRank(b)))) {
      try {
        if (hasValue(values[element])) model.setCMIValue(element, String(values[element]));
      } catch {
        // Of another version, or not as the standard wants it: the package does without.
      }
    }
  }

  /** The package asks for the error of its own last call. */
  function read(element: string): string {
    const { lastErrorCode } = model;
    const value = model.lmsGetValue(element);
    model.lastErrorCode = lastErrorCode;
    return value;
  }

  function reportData(values: Record<string, string>): void {
    Object.assign(known, values);
    report('data', values);
  }

  function reportState(standing = judge(read)): void {
    const { state, success, score } = standing;
    const ui = { scormtype, state, success, score: score || null };
    const text = JSON.stringify(ui);
    if (lastState && text !== lastState) report('ui', ui);
    lastState = text;
  }

  function countTime(): void {
    const now = performance.now();
    if (isShown) timeSpent += Math.min(now - countedUntil, LONGEST_PAUSE);
    countedUntil = now;
    isShown = document.visibilityState !== 'hidden';
  }

  /** The time of all visits. Packages that do not count theirs have it from the clock. */
  function getTotalTime(): Record<string, string> {
    countTime();
    if (!hasOwnTime) model.setCMIValue(names.sessionTime, formatTime(Math.floor(timeSpent / 10) / 100));
    return { [names.totalTime]: model.cmi.getCurrentTotalTime() };
  }

  function finish(parameter: string | undefined, unset: string): string {
    if (!model.isInitialized() || parameter) return model.lmsFinish(parameter);

    const standing = judge(read, exit === 'suspend' ? 'incomplete' : unset);
    load(standing.elements);
    const left = Object.entries({ ...standing.elements, [names.exit]: exit });
    const changed = left.filter(([element, value]) => String(known[element] ?? '') !== value);
    reportData({ ...Object.fromEntries(changed), ...getTotalTime() });
    const result = model.lmsFinish(parameter);
    clearInterval(ticker);
    document.removeEventListener('visibilitychange', countTime);
    reportState(standing);
    return result;
  }

  load({
    ...initialData,
    [names.learnerId]: decodeHtmlEntities(launch.login) || launch.userid,
    [names.learnerName]: decodeHtmlEntities(launch.username),
    [names.credit]: 'credit',
    'cmi.launch_data': launch.itemdatafromlms,
    [names.passingScore]: hasValue(passingScore) ? formatPassingScore(Number(passingScore)) : '',
    [names.maxTime]: launch.itemmaxtime,
    [names.timeLimitAction]: launch.itemtimelimitaction,
    'cmi.completion_threshold': launch.completionthreshold,
    [names.entry]: getEntry(version, launch),
    [names.totalTime]: initialData[names.totalTime] || formatTime(0),
    // Each visit has its own.
    [names.exit]: '',
    [names.sessionTime]: '',
  });

  return {
    initialize: (parameter) => {
      const result = model.lmsInitialize(parameter);
      if (result === 'true') {
        countedUntil = performance.now();
        ticker = setInterval(countTime, 1000);
        document.addEventListener('visibilitychange', countTime);
        const standing = judge(read);
        Object.assign(known, standing.elements);
        reportState(standing);
      }
      return result;
    },
    finish: (parameter) => finish(parameter, 'completed'),
    getValue: (element) => model.lmsGetValue(element),
    setValue: (element, value) => {
      const result = model.lmsSetValue(element, value);
      if (result !== 'true') {
        report('log', `${element}: error ${model.lastErrorCode}`);
        return result;
      }
      if (element === names.exit) exit = String(value);
      if (element === names.sessionTime) hasOwnTime = true;
      // Where to go next is no progress.
      if (element.startsWith('cmi.')) reportData({ [element]: String(value) });
      reportState();
      return result;
    },
    commit: (parameter) => {
      const result = model.lmsCommit(parameter);
      if (result === 'true') reportData(getTotalTime());
      return result;
    },
    getLastError: () => model.lmsGetLastError(),
    getErrorString: (code) => model.lmsGetErrorString(code),
    getDiagnostic: (code) => model.lmsGetDiagnostic(code),
    end: () => void (model.isInitialized() && finish('', 'incomplete')),
  };
}
