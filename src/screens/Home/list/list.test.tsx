/** @jest-environment jsdom */
import { BaseNavigationContainer } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import type { CompanySettings } from '@/modules/companyinfos/types';
import { storeObjectives } from '@/modules/dashboard/actions';
import { storeProfile } from '@/modules/profile/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { Stack } from '@/utils/testNavigators';
import { HomeListContainer } from './HomeListContainer';

// Every feature flag is on, so that none of them can be what hides a block.
jest.mock('@/modules/featureFlags/useFeatureFlag', () => ({ useFeatureFlag: () => ({ value: true }) }));

test('goals and memorisation stand there only where the company has them', async () => {
  const { store } = await startEmptyStore();
  // The learner's side is prepared first, a goal under way and an id for memorisation. From then
  // on only the company's settings change.
  const goal = { objectiveId: 41, title: 'First', progress: 66, points: 0, detailsState: 'closed' } as const;
  store.dispatch(storeObjectives([41], { 41: goal }));
  store.dispatch(storeProfile({ ...store.getState().profile, domoscioStudentId: 'a' }));

  // The viewed flags are missing here, and a zone is due only where its flag is exactly `false`.
  // So no step of the tour becomes active around the sections.
  const { queryByTestId } = await renderInApp(
    <BaseNavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home">
          {() => (
            <HomeListContainer
              tourGuideZoneProps={{}}
              productTourForHomeSections={{ isReadyToDisplay: false }}
              productTourSections={{}}
            />
          )}
        </Stack.Screen>
      </Stack.Navigator>
    </BaseNavigationContainer>,
    store,
  );
  // Keeps the order of this array, not that of the page, so names have to be expected in the same
  // order.
  const findShown = () => ['home-objectives-list', 'home-list-domoscio'].filter((name) => queryByTestId(name));
  // What the page shows is drawn in turns.
  const expectShown = (...names: string[]) => waitFor(() => expect(findShown()).toEqual(names));
  // Each call hands over the settings as a whole; nothing is merged with those of the call before.
  const allow = (settings: CompanySettings) =>
    act(async () => void store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {})));

  await expectShown();
  await allow({ objectives: { activated: true } });
  await expectShown('home-objectives-list');
  // `objectives` is no longer among the settings, so the goals have to disappear as memorisation
  // comes.
  await allow({ domoscio: { activated: true, client_id: 'demo' } });
  await expectShown('home-list-domoscio');
});
