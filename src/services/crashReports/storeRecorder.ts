import type { Action, StoreEnhancer } from '@reduxjs/toolkit';
import type { Breadcrumb, Report } from '@/platform/crashReports/types';
import { type OutlineLimits, outlineFields } from './outline';
import { isSecretName } from './secrets';

const ACTION_CATEGORY = 'redux.action';

const MOST_ACTIONS = 30;
const ACTION_LIMITS: OutlineLimits = { depth: 4, entries: 20, values: 25 };
const SLICE_LIMITS: OutlineLimits = { depth: 3, entries: 20, values: 25 };

interface Recorded {
  action: Action;
  timestamp: number;
}

/** Only references: they cost nothing until a report leaves. */
let state: object = {};
let latest: Recorded[] = [];

const toBreadcrumb = ({ action, timestamp }: Recorded): Breadcrumb => ({
  category: ACTION_CATEGORY,
  type: 'info',
  level: 'info',
  message: action.type,
  timestamp,
});

/** Keeps the latest actions and the state that they led to. The trail gets their bare names at once. */
export const createRecorder =
  (addBreadcrumb: (breadcrumb: Breadcrumb) => unknown): StoreEnhancer =>
  (createStore) =>
  (reducer, initialState) =>
    createStore((former, action) => {
      const recorded = { action, timestamp: Date.now() / 1000 };
      latest = [...latest.slice(1 - MOST_ACTIONS), recorded];
      addBreadcrumb(toBreadcrumb(recorded));
      const next = reducer(former, action);
      if (typeof next === 'object' && next) state = next;
      return next;
    }, initialState);

function withContent(recorded: Recorded): Breadcrumb {
  const { type, ...content } = recorded.action;
  // What an action named like a secret carries may be one, whatever its fields are called.
  const data = isSecretName(type) ? undefined : outlineFields(content, ACTION_LIMITS);
  return { ...toBreadcrumb(recorded), data };
}

/** Adds the state, and to the trail what the latest actions carried, to a report that is about to leave. */
export function addRecords<Leaving extends Report>(report: Leaving): Leaving {
  const [first] = latest;
  if (!first) return report;

  const others = (report.breadcrumbs ?? []).filter(
    ({ category, timestamp = 0 }) => category !== ACTION_CATEGORY || timestamp < first.timestamp,
  );
  const trail = [...others, ...latest.map(withContent)];
  return Object.assign(report, {
    breadcrumbs: trail.sort(({ timestamp: a = 0 }, { timestamp: b = 0 }) => a - b),
    contexts: {
      ...report.contexts,
      state: { state: { type: 'redux', value: outlineFields(state, SLICE_LIMITS) } },
    },
  });
}
