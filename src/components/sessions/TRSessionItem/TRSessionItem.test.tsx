/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { SessionView } from '@/modules/sessions/types';
import * as clipboard from '@/platform/clipboard';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRSessionItem } from './TRSessionItem';

const SESSION: SessionView = {
  sessionId: 7,
  timeState: 'ongoing',
  sessionState: 'validated',
  sessionRegistered: true,
  canUnregister: true,
  canPerformActions: true,
  sessionStartDate: '2024-05-03 09:00:00',
  sessionEndDate: '2024-05-03 17:30:00',
  sessionDuration: '8h30',
  meetingUrl: 'https://meet.example/7',
  moderators: 'Ana Ruiz',
  nbSessionsubscription: 3,
  sessionSeats: 12,
  sessionLanguage: 'French (Belgium)',
};

const draw = (changes: Partial<SessionView> = {}, isConnected = true) => {
  const handleSubscription = jest.fn();
  const item = { ...SESSION, ...changes };
  const openDescription = jest.fn();
  const card = { item, handleSubscription, openDescription, isConnected };
  return renderInApp(<TRSessionItem {...card} usePendingState />).then((view) => ({ ...view, ...card }));
};

const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
const openMap = jest.spyOn(LinkingService, 'openMap').mockResolvedValue();

beforeAll(loadOutlines);
beforeEach(() => jest.clearAllMocks());

test('a card tells how a session stands, and when it is', async () => {
  const { getAllByTestId, getByText } = await draw();
  const badges = getAllByTestId(/^session-item-badge/);
  expect(badges.map(({ textContent }) => textContent)).toEqual(['Ongoing', 'Confirmed', 'Registered']);
  for (const text of ['From 03/05/2024 - 09:00 to 17:30', '3/12', '8h30', 'French (Belgium)']) getByText(text);
});

test('words that no text explains are left out, or shown as they were sent', async () => {
  const { getAllByTestId, getByText } = await draw({ sessionState: 'frozen', sessionLanguage: 'Klingon' });
  expect(getAllByTestId(/^session-item-badge/)).toHaveLength(2);
  getByText('Klingon');
});

test.each([
  ['Porto', 'without', openMap],
  ['https://acme.example/plan', 'with', openUrl],
  [undefined, 'without', undefined],
])('the place %p opens once, if at all', async (sessionAddress, kind, opener) => {
  const { getByText, getByTestId } = await draw({ sessionLocation1: 'There', sessionAddress });
  getByTestId(`session-item-7-${kind}-url`);
  fireEvent.click(getByText('There'));
  expect([...openMap.mock.calls, ...openUrl.mock.calls]).toEqual(opener ? [[sessionAddress]] : []);
  if (opener) expect(opener).toHaveBeenCalled();
});

test('without a network nobody books, but whoever has booked can join', async () => {
  const { getByTestId, handleSubscription } = await draw({}, false);
  fireEvent.click(getByTestId('session-item-register-button'));
  expect(handleSubscription).not.toHaveBeenCalled();
  fireEvent.click(getByTestId('session_join'));
  expect(openUrl).toHaveBeenCalledWith('https://meet.example/7');
});

test.each([
  ['Copied to clipboard', undefined],
  ['Error copying to clipboard: no', new Error('no')],
])('a long press on the link ends with "%s"', async (text, error) => {
  jest.useFakeTimers();
  const toasts = [jest.spyOn(ToastsService, 'showSuccess'), jest.spyOn(ToastsService, 'showError')];
  const copy = jest.spyOn(clipboard, 'copyText').mockImplementation(async () => {
    if (error) throw error;
  });
  const { getByText } = await draw();
  fireEvent.mouseDown(getByText(SESSION.meetingUrl));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(copy).toHaveBeenCalledWith(SESSION.meetingUrl);
  expect(toasts.flatMap(({ mock }) => mock.calls)).toEqual([[text]]);
  jest.useRealTimers();
});
