/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { getMessageFlagKey } from '@/modules/community/flagKeys';
import { formatSingleMessage } from '@/modules/community/formatters/messages';
import { storeMessage } from '@/modules/community/storeActions';
import { storeFlag } from '@/modules/flags/actions';
import { renderInApp } from '@/store/renderInApp';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { MessageScreen } from './MessageScreen';

const ID = 1208;
const answer = {
  ...{ idforumentity: 1, idforumcategory: 202, idforumtopic: 12 },
  ...{ iduser: 10, username: 'discreet', displayname: 'Dina Petrov' },
  createdate: '2026-03-02 09:40:00',
  content: 'We open at nine',
};

test('a message that was pinned leads to its talk', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const { store, getByRole, findByText } = await renderInApp(<MessageScreen route={{ params: { messageId: ID } }} />);
  const press = (name: string) => fireEvent.click(getByRole('button', { name }));
  const tellOutcome = (hasFailed: boolean) => {
    store.dispatch(storeFlag(getMessageFlagKey('FETCH_ERROR', ID), hasFailed));
    store.dispatch(storeFlag(getMessageFlagKey('FETCH_LOADING', ID), false));
  };
  act(() => tellOutcome(true));
  press('Retry');

  act(() => {
    store.dispatch(storeMessage(ID, formatSingleMessage(answer)));
    tellOutcome(false);
  });
  await findByText('We open at nine');
  press('See discussion');
  const params = { talkId: 12, boardId: 202, entityId: 1 };
  expect(navigate).toHaveBeenCalledWith('Main', {
    screen: 'Forum',
    params: { screen: 'Drawer', params: { screen: 'CommunityInitLoading', params } },
  });
});
