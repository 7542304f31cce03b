/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeTraining } from '@/modules/catalog/actions';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import type { CatalogTrainingRecord } from '@/modules/catalog/types';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFlag } from '@/modules/flags/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { OwnReview } from './OwnReview';

beforeAll(loadOutlines);

const ID = 107;
const FINISHED = { canWriteReview: true, prerequisites: { areDone: true, details: [] } };
const userReview = {
  userFirstName: 'Lea',
  userLastName: 'Moreau',
  userDisplayName: 'Lea Moreau',
  userImgUrl: '',
  title: 'Soap',
  content: '<b>Clean</b>',
  date: '2026-03-02 09:00:00',
  value: 3,
  isShared: false,
};

test.each<[string, Partial<CatalogTrainingRecord>, boolean, RegExp]>([
  ['a course that is finished', FINISHED, true, /^Review this courseWrite a review$/],
  ['one that is not', { ...FINISHED, canWriteReview: false }, true, /^Review this courseYou must complete the course/],
  [
    'one that has others before it',
    { ...FINISHED, prerequisites: { areDone: false, details: [] } },
    true,
    /^Review this courseYou must complete the course/,
  ],
  ['a company without ratings', FINISHED, false, /^$/],
  ['an own review there', { userReview }, false, /^My review.*Lea Moreau.*Soap<b>Clean<\/b>$/],
])('what the learner finds with %s', async (_name, fields, hasRatings, text) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog: { norating: !hasRatings } }, {}));
  store.dispatch(storeTraining(ID, fields));
  const { container } = await renderInApp(<OwnReview trainingId={ID} />, store);
  expect(container.textContent).toMatch(text);
});

test('nobody begins a second review while the first one is being sent', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog: { norating: false } }, {}));
  store.dispatch(storeTraining(ID, FINISHED));
  const { getByRole, queryAllByRole } = await renderInApp(<OwnReview trainingId={ID} />, store);
  const canBegin = () => [queryAllByRole('radio').length, !getByRole('button').matches('[aria-disabled=true]')];
  expect(canBegin()).toEqual([5, true]);
  const flag = getTrainingFlagKey('CATALOG_TRAINING_POST_REVIEW_LOADING', ID);
  act(() => void store.dispatch(storeFlag(flag, true)));
  expect(canBegin()).toEqual([0, false]);
});
