import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { clockIn } from '../../dates';
import type { PlatformState } from '../../platform';
import { keepLastingFile } from '../../storedFiles';
import type { Step } from '../types';

/** A course in which learners show their own work. */
export const PACKING = 115;

export const INTRODUCTION = 1151;
const PARCEL = 1152;
export const LABEL = 1153;

export const PACKING_STEPS: Pick<Step, 'title' | 'kind' | 'text'>[] = [
  {
    title: 'Introduction',
    kind: 'text',
    text: '<p>Glass breaks at its edges. Wrap each piece by itself, and fill what is empty.</p>',
  },
  {
    title: 'Your parcel',
    kind: 'fileupload',
    text: '<p>Pack <strong>three glasses</strong>. Show us your plan, and a picture of the open parcel.</p>',
  },
  { title: 'Your label', kind: 'fileupload', text: '<p>What has to stand on the parcel?</p>' },
  { title: 'Your idea', kind: 'fileupload' },
];

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const FOLDER = join(__dirname, '../../documents');

/** What counts from the reset on: the deadlines, and the labels that came just before and just after theirs. */
export function beginPacking(state: PlatformState): void {
  const company = state.data.companies.find(({ courses }) => courses.some(({ id }) => id === PACKING));
  const user = company?.users.find(({ steps }) => steps.some(({ stepId }) => stepId === LABEL));
  if (!company || !user) return;

  const yesterday = clockIn('Europe/Paris', Date.now() - DAY).slice(0, 10);
  const deadlines = new Map([
    [PARCEL, clockIn('Europe/Paris', Date.now() + 45 * MINUTE)],
    [LABEL, `${yesterday} 12:00:00`],
  ]);
  for (const step of company.courses.flatMap(({ modules }) => modules.flatMap(({ steps }) => steps))) {
    step.deadline = deadlines.get(step.id);
  }

  const send = (name: string, time: string) => {
    const content = readFileSync(join(FOLDER, name));
    return { id: keepLastingFile(state, { company, user }, { name, content }).id, date: `${yesterday} ${time}` };
  };
  const record = user.steps.find(({ stepId }) => stepId === LABEL);
  if (record) record.files = [send('second.pdf', '12:00:00'), send('first.pdf', '11:59:59')];
}
