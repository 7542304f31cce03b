import type { PackageAnswer } from '@/modules/steps/answers';
import { recordsOf, type Texts } from './bodies';
import { clockIn } from './dates';
import { refusal } from './platform';
import type { StepRecord } from './scenarios/types';
import type { Caller } from './sessions';
import { findContent, recordOf } from './stepRecords';

/** By the names of the package's data model. */
type Values = NonNullable<StepRecord['packageValues']>;

/** How the learner stands, as the player tells it: "completed", "failed" or anything that changes nothing, and points. */
export interface PackageState {
  state?: string;
  score?: string;
}

/** How a package is started. Both demo packages want the same. */
export const scormDetailsOf = (stepId: number): Omit<PackageAnswer, 'id'> => ({
  idstep: stepId,
  datafromlms: '',
  masteryscore: 75,
  maxtime: '',
  timelimitaction: '',
  completionthreshold: null,
  href: 'index.html',
});

/** What the platform keeps of a learner's progress in a package. Nothing before it was opened for the first time. */
export function findScormState(caller: Caller, stepId: number): StepRecord | undefined {
  const { step, record } = findContent(caller, stepId) ?? {};
  if (step?.kind !== 'scorm') throw refusal(404, 'The user does not follow the course of this package');
  return record;
}

/** The same, begun where there is none. */
export function openScormState(caller: Caller, stepId: number): StepRecord {
  const record = findScormState(caller, stepId) ?? recordOf(caller, stepId);
  record.state ??= 'pending';
  return record;
}

/** Newer values take the place of those of the same name. */
export function storePackageValues(record: StepRecord, values: Values): void {
  const known = Object.entries(values).filter(([name]) => /^(?:cmi|adl)\./.test(name));
  record.packageValues = { ...record.packageValues, ...Object.fromEntries(known) };
}

const ENDS = new Map([
  ['completed', 'success'],
  ['passed', 'success'],
  ['failed', 'failed'],
]);

/** A step that was done with success stays so, whatever comes later. */
export function applyPackageState(record: StepRecord, { state = '', score = '' }: PackageState): void {
  record.state ??= 'pending';
  const end = ENDS.get(state);
  if (!end) return;
  if (record.state !== 'success') Object.assign(record, { state: end, date: clockIn('UTC') });
  const points = Number.parseFloat(score);
  if (points >= 0 && points <= 100) record.score = Math.max(record.score ?? 0, points);
}

const INTERACTION = /^cmi\.interactions\.(\d+)\.id$/;

/** An answer to a question that was answered before takes the place of that one. All others follow. */
function storeInteractions(record: StepRecord, interactions: Values[]): void {
  for (const interaction of interactions) {
    const places = Object.entries(record.packageValues ?? {}).flatMap(([name, id]) => {
      const [, place] = INTERACTION.exec(name) ?? [];
      return place ? [{ place: Number(place), id }] : [];
    });
    const known = places.find(({ id }) => id === interaction.id);
    const place = known?.place ?? Math.max(-1, ...places.map((other) => other.place)) + 1;
    const values = Object.entries(interaction).map(([key, value]) => [`cmi.interactions.${place}.${key}`, value]);
    storePackageValues(record, Object.fromEntries(values));
  }
}

const toClockParts = (centiseconds: number) => ({
  hours: Math.floor(centiseconds / 360_000),
  minutes: Math.floor(centiseconds / 6000) % 60,
  seconds: (centiseconds % 6000) / 100,
});

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** How each standard writes the total time, by the unit in which the app counts it. All amounts are centiseconds. */
const TOTAL_TIMES = {
  millisec: {
    name: 'cmi.core.total_time',
    toAmount: (duration: number) => Math.round(duration / 10),
    read(text: string): number {
      const [hours = 0, minutes = 0, seconds = 0] = text.split(':').map(Number);
      return Math.round((hours * 3600 + minutes * 60 + seconds) * 100);
    },
    write(amount: number): string {
      const { hours, minutes, seconds } = toClockParts(amount);
      return `${String(hours).padStart(4, '0')}:${twoDigits(minutes)}:${seconds.toFixed(2).padStart(5, '0')}`;
    },
  },
  centisec: {
    name: 'cmi.total_time',
    toAmount: Math.round,
    read(text: string): number {
      const [, days = 0, hours = 0, minutes = 0, seconds = 0] =
        /^P(?:(\d+)D)?(?:T(?:(\d+)H)?(?:(\d+)M)?(?:([\d.]+)S)?)?$/.exec(text) ?? [];
      return Math.round((Number(days) * 86_400 + Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds)) * 100);
    },
    write(amount: number): string {
      const { hours, minutes, seconds } = toClockParts(amount);
      return `PT${hours}H${minutes}M${seconds}S`;
    },
  },
};

function addTime(record: StepRecord, { duration, unit }: Texts): void {
  if (unit !== 'millisec' && unit !== 'centisec') return;
  const { name, toAmount, read, write } = TOTAL_TIMES[unit];
  const spent = toAmount(Number(duration));
  const total = Math.max(0, read(record.packageValues?.[name] ?? '') + spent);
  storePackageValues(record, { [name]: write(total) });
  record.secondsSpent += Math.max(0, Math.round(spent / 100));
}

/** The fields of a record in a form: "timeSpent[unit]" is the "unit" of "timeSpent". */
const readRecord = (form: Texts, record: string): Values =>
  Object.fromEntries(
    Object.entries(form).flatMap(([name, value = '']) =>
      name.startsWith(`${record}[`) && name.endsWith(']') ? [[name.slice(record.length + 1, -1), value]] : [],
    ),
  );

/** Each is a list of pairs: the first one's name is the field "0[key]", and its value "0[val]". */
const readInteractions = (form: Texts): Values[] =>
  recordsOf(form, 'interactions').map((fields) =>
    Object.fromEntries(
      Object.entries(fields).flatMap(([name, key]) =>
        name.endsWith('[key]') && key ? [[key, fields[name.replace('[key]', '[val]')] ?? '']] : [],
      ),
    ),
  );

/** Takes over what a package has recorded where there was no network. */
export function takeOfflineProgress(record: StepRecord, form: Texts): void {
  addTime(record, readRecord(form, 'timeSpent'));
  storePackageValues(record, readRecord(form, 'offlineData'));
  storeInteractions(record, readInteractions(form));
  for (const state of recordsOf(form, 'offlineUIs')) applyPackageState(record, state);
}
