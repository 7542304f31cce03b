/*
 * Checks how the formatters fill gaps in the platform's answers and how they name and write custom
 * fields for a form. The date case changes the time zone of the running process, which is put back
 * once the tests are done.
 */
import { runInThisContext } from 'node:vm';
import { formatCustomFieldsToMiddleware, formatProfile, formatUserCustomFields } from './formatters';

/** A test sees a copy of the environment; the clock follows that of the process itself. */
const { env }: NodeJS.Process = runInThisContext('process');
/**
 * Read before a test changes the zone, or there would be nothing right to restore.
 */
const ownZone = env.TZ;

afterAll(() => {
  // An unset zone has to be deleted: assigning undefined to an environment variable stores the
  // text "undefined".
  if (ownZone) env.TZ = ownZone;
  else delete env.TZ;
});

const analytics = { account: { id: 1 }, visitor: { id: 2 } };

test('counts that the answer lacks are 0, whole records that it lacks are null', () => {
  const statistics = { nbNotStartedTrainings: 4, nbOnGoingTrainings: 2 };
  expect(formatProfile({ user: {}, analytics, statistics, objectives: { nbTotal: 3 } })).toMatchObject({
    statistics: {
      nbOnGoingTrainings: 2,
      trainingsNotStartedCount: 4,
      pendingEvaluationsCount: 0,
      nbTotalPaths: 0,
    },
    objectives: { nbNotStarted: 0, nbOngoing: 0, nbFinished: 0, nbTotal: 3 },
    documents: null,
    notificationsCount: 0,
    notificationsInfoCount: 0,
  });
  expect(formatProfile({ user: {}, analytics })).toMatchObject({ statistics: null, objectives: null });
});

test.each([
  [[], null],
  [{ pendo: false }, { pendo: false }],
])('the answer %j about cookies is kept as %j', (userCookiesPreferences, kept) => {
  expect(formatProfile({ user: {}, analytics, userCookiesPreferences }).userCookiesPreferences).toEqual(kept);
});

test('an account without fields has an empty list', () => {
  expect([formatUserCustomFields([]), formatUserCustomFields(null)]).toEqual([[], []]);
});

// One zone lies ahead of UTC and one behind, so a slip of the day in either direction would show.
test.each(['Pacific/Auckland', 'America/Los_Angeles'])(
  'in %s a form takes a date as the clock here shows it',
  (zone) => {
    env.TZ = zone;
    const field = { label: '', options: {}, isRequired: false };
    const definitions = {
      7: { ...field, type: 'date' },
      8: { ...field, type: 'text_dropdown' },
      9: { ...field, type: 'dropdown' },
      11: { ...field, type: 'date' },
    };
    // Local midnight on 5 March, as months count from 0. In Auckland that is 11:00 on 4 March in
    // UTC, so formatting by UTC would give the wrong day. Field 10 has no definition, and field 11
    // is a date left empty.
    const values = { 7: new Date(2024, 2, 5), 8: 'Paris', 9: '31', 10: 'x', 11: '' };
    expect(formatCustomFieldsToMiddleware(definitions, values)).toEqual({
      'customfielddate-7': '2024-03-05 00:00:00',
      'customfield-7': '2024-03-05 00:00:00',
      'customfield-8-text_dropdown': 'Paris',
      'customfield-9': '31',
      'customfield-10': 'x',
      'customfielddate-11': '',
      'customfield-11': '',
    });
    // An empty list of definitions is accepted too, and the field falls back to the plain name.
    expect(formatCustomFieldsToMiddleware([], { 7: 'x' })).toEqual({ 'customfield-7': 'x' });
  },
);
