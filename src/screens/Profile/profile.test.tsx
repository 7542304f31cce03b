/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { logOut } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFlag } from '@/modules/flags/actions';
import { fetchProfile, storeProfile } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import type { ObjectiveCounts, Profile } from '@/modules/profile/types';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { Reached } from './blocks/accomplishments';
import { TRProfileAccomplishments } from './blocks/TRProfileAccomplishments';
import { ProfileScreen } from './ProfileScreen';
import { ReachedContainer } from './ReachedContainer';

const goals = (nbNotStarted: number, nbOngoing: number, nbFinished: number): ObjectiveCounts => ({
  nbNotStarted,
  nbOngoing,
  nbFinished,
  nbTotal: nbNotStarted + nbOngoing + nbFinished,
});
const COURSES = { nbCompletedTrainings: 4, nbCompletedTrainingsPath: 0 };

test.each<[Partial<Reached>, row: string, leadsTo: unknown[]]>([
  // Only an exact 0 leaves a row out.
  [
    { statistics: { nbCompletedTrainings: 4 } },
    '0 learning paths completed',
    ['MyTrainingPaths', { initialTabIndex: 2 }],
  ],
  [{ hasAccessToObjectives: true, statistics: COURSES }, '0 goals achieved', ['Objectives', { index: 2 }]],
  [
    { hasAccessToObjectives: true, statistics: COURSES, objectives: goals(0, 0, 1), levelXp: 150 },
    '1 goal achieved+150 xp',
    ['Objectives', { index: 2 }],
  ],
  [{ statistics: { ...COURSES, nbOnGoingTrainings: 2 } }, '2 ongoing courses', ['MyTrainings', { initialTabIndex: 1 }]],
  [
    { statistics: { ...COURSES, nbOnGoingTrainings: 0, nbNotStartedTrainings: 1 } },
    '1 course not started',
    ['MyTrainings', { initialTabIndex: 0 }],
  ],
  [
    { hasAccessToCatalog: true, statistics: { ...COURSES, nbOnGoingTrainings: 0, nbNotStartedTrainings: 0 } },
    '0 ongoing courses',
    ['CatalogStack'],
  ],
  [{ statistics: { nbCompletedTrainings: 0, nbCompletedTrainingsPath: 3 } }, '', []],
])('whoever has reached %j finds %s below the courses', async (reached, row, leadsTo) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const { queryAllByRole } = await renderInApp(<TRProfileAccomplishments hasAccessToObjectives={false} {...reached} />);
  const rows = queryAllByRole('button');
  expect(rows.map(({ textContent }) => textContent)).toEqual(row ? ['4 courses completed', row] : []);
  if (!rows[1]) return;
  fireEvent.click(rows[1]);
  expect(navigate.mock.lastCall).toEqual(leadsTo);
});

beforeAll(loadOutlines);

const EMPTY = 'No achievements yetStart now by completing coursesMY COURSES';

test.each<[hasGoals: boolean, Profile, shown: string]>([
  [
    true,
    { groups: [{ name: 'Sales' }], objectives: goals(0, 0, 0), documents: { nbTotal: 0 } },
    `MY GROUPSSales${EMPTY}`,
  ],
  // What the company does not show is reached nevertheless.
  [false, { objectives: goals(3, 0, 0) }, ''],
  [true, { objectives: goals(0, 5, 2) }, 'MY GOALS5See all my goals'],
  [true, { objectives: goals(2, 0, 0) }, 'MY GOALS2See all my goals'],
  [true, { objectives: goals(1, 1, 0) }, 'MY GOALS1Ongoing goal'],
  [true, { documents: { nbTotal: 1 } }, 'MY LEGAL DOCUMENTS1Legal document'],
  [true, { certificates: [{ id: 1, name: 'Hygiene' }] }, 'MY CERTIFICATESHygiene'],
])('with goals %p, the profile %j shows "%s"', async (hasGoals, profile, shown) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { objectives: { activated: hasGoals } }, {}));
  store.dispatch(storeProfile(profile));
  const { getByTestId } = await renderInApp(<ReachedContainer />, store);
  // The picture of the empty page comes late.
  await act(async () => {});
  expect(getByTestId('profile-scroll-view')).toHaveProperty('textContent', shown);
});

test('a profile that cannot be had is asked for again, or left', async () => {
  const { store } = await startEmptyStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  const { getByRole, queryByRole } = await renderInApp(<ProfileScreen />, store);
  // Nothing is known yet: an empty profile would be a lie.
  expect(queryByRole('button')).toBeNull();
  await act(async () => {
    store.dispatch(storeFlag('PROFILE_ERROR', true));
    store.dispatch(storeFlag(FLAGS.FETCH_PROFILE_LOADING, false));
  });
  dispatch.mockClear();
  fireEvent.click(getByRole('button', { name: 'Retry' }));
  fireEvent.click(getByRole('button', { name: 'Log Out' }));
  expect(dispatch.mock.calls).toEqual([
    [fetchProfile()],
    [logOut('profile', 'Error while fetching profile, user opted logout')],
  ]);
});
