import { toFormData } from '@/utils/formData';
import { TimeHelper } from '@/utils/TimeHelper';
import type { ScormValueAnswer } from './answers';
import type { CmiMap, ScormItem, SyncRecord } from './types';

export const formatScormData = (values: ScormValueAnswer[] | null | undefined): CmiMap =>
  Object.fromEntries((values ?? []).map(({ name, value }) => [name, value]));

/** How each standard names and writes the total time. The first one that a package has set counts. */
const TOTAL_TIMES = [
  { name: 'cmi.total_time', unit: 'centisec', read: TimeHelper.ISODurationToCentisec },
  { name: 'cmi.core.total_time', unit: 'millisec', read: TimeHelper.convertToMs },
] as const;

/** What was spent since the platform's copy. */
function formatTimeSpent({ data, offlineData }: Pick<ScormItem, 'data' | 'offlineData'>): SyncRecord['timeSpent'] {
  const total = TOTAL_TIMES.find(({ name }) => offlineData[name]);
  if (!total) return { duration: 0, unit: '' };
  const { name, unit, read } = total;
  const before = data[name] ? read(String(data[name])) : 0;
  return { duration: read(String(offlineData[name])) - before, unit };
}

/** The total times alone. */
export const selectTotalTimes = (data: CmiMap): CmiMap =>
  Object.fromEntries(TOTAL_TIMES.flatMap(({ name }) => (data[name] ? [[name, data[name]]] : [])));

/** What the platform finds out by itself. */
const LEFT_OUT = [
  ...TOTAL_TIMES.map(({ name }) => name as string),
  'cmi.session_time',
  'cmi.core.session_time',
  'cmi.interactions._count',
];

const INTERACTION = /^cmi\.interactions\.(\d+)\.(.+)$/;

export function formatSyncRecord(item: Omit<ScormItem, 'isSyncing' | 'isQueued'>): SyncRecord {
  const offlineData: [string, unknown][] = [];
  // Sorted by their numbers, as the keys of a record are.
  const interactions: Record<string, SyncRecord['interactions'][number]> = {};
  for (const [name, val] of Object.entries(item.offlineData)) {
    const [, index, key] = INTERACTION.exec(name) ?? [];
    if (index && key) {
      interactions[Number(index)] = [...(interactions[Number(index)] ?? []), { key, val }];
    } else if (!LEFT_OUT.includes(name)) offlineData.push([name, val]);
  }
  return {
    userstepstateId: item.userstepstateId,
    offlineUIs: item.offlineUIs,
    offlineData: Object.fromEntries(offlineData),
    timeSpent: formatTimeSpent(item),
    interactions: Object.values(interactions),
  };
}

/** The platform knows whose progress it is by the address. */
export const toSyncForm = ({
  offlineUIs,
  offlineData,
  timeSpent,
  interactions,
}: Omit<SyncRecord, 'userstepstateId'>): FormData => toFormData({ offlineUIs, offlineData, timeSpent, interactions });

/**
 * Whether the platform's copy has the total time that was to be reached. That tells nothing where no time has passed
 * before.
 */
export function hasSameTime(copy: CmiMap, sent: Pick<ScormItem, 'data' | 'offlineData'>): boolean {
  const isNone = ({ duration }: SyncRecord['timeSpent']) => Math.abs(duration) < 1;
  return !isNone(formatTimeSpent(sent)) && isNone(formatTimeSpent({ data: copy, offlineData: sent.offlineData }));
}
