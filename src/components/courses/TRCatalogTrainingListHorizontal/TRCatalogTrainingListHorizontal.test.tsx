/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { renderInApp } from '@/store/renderInApp';
import { TRCatalogTrainingListHorizontal } from './TRCatalogTrainingListHorizontal';

const COURSE: CatalogCardItem = {
  id: 7,
  title: 'Ladders',
  type: '',
  image: '',
  educationalTime: '',
  isFavorite: true,
  isRecommended: false,
};

const BOT = 'svg[viewBox="0 0 28 24"]';

test.each<[string, ComponentProps<typeof TRCatalogTrainingListHorizontal>, object]>([
  ['is its loader alone while it loads', { isLoading: true, items: [COURSE] }, { loader: 1 }],
  ['takes no room without courses', { isUserRecommended: true }, {}],
  ['has a title', { items: [COURSE] }, { title: 1 }],
  ["has the bot's picture", { items: [COURSE], isUserRecommended: true }, { title: 1, bot: 1 }],
  ['has one mark at most', { items: [COURSE], isRecommended: true, isUserRecommended: true }, { title: 1 }],
])('a short list %s', async (_, props, shown) => {
  const { container, queryAllByTestId, queryAllByRole } = await renderInApp(
    <TRCatalogTrainingListHorizontal title="New courses" {...props} />,
  );
  const counts = {
    loader: queryAllByTestId('catalog_strip_loader').length,
    title: queryAllByRole('heading', { name: 'NEW COURSES' }).length,
    bot: container.querySelectorAll(BOT).length,
  };
  expect(counts).toEqual({ loader: 0, title: 0, bot: 0, ...shown });
});

test('beside its title a short list explains itself and leads on', async () => {
  const onPressInfo = jest.fn();
  const onSeeMorePress = jest.fn();
  const { getByRole } = await renderInApp(
    <TRCatalogTrainingListHorizontal
      title="New courses"
      items={[COURSE]}
      showInfo
      onPressInfo={onPressInfo}
      onSeeMorePress={onSeeMorePress}
    />,
  );
  fireEvent.click(getByRole('button', { name: 'Information' }));
  expect([onPressInfo, onSeeMorePress].map((handler) => handler.mock.calls.length)).toEqual([1, 0]);
  fireEvent.click(getByRole('button', { name: 'See more: New courses' }));
  expect([onPressInfo, onSeeMorePress].map((handler) => handler.mock.calls.length)).toEqual([1, 1]);
});
