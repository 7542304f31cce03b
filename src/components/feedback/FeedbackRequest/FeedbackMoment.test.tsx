/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeActionHistory, updateTargetActionHistory } from '@/modules/actionHistory/actions';
import { MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { FeedbackMoment } from './FeedbackMoment';

jest.mock('@/components/feedback/questionnaires/ConnectedQuestionnaire', () => ({
  ConnectedQuestionnaire: ({ show }: { show: boolean }) => (show ? 'How easy was it?' : null),
}));

test('of all open courses one asks, and only whoever has registered by then', async () => {
  const { store, container } = await renderInApp(
    <>
      <FeedbackMoment about="catalog" />
      <FeedbackMoment about="catalog" />
    </>,
  );
  const emit = () => act(async () => EventBus.emit(EVENTS.SHOW_FEEDBACK));
  act(() => void store.dispatch(storeActionHistory({ feedback: {}, general: {}, product_tour: {} })));
  await emit();
  expect(container.textContent).toBe('');

  act(() => void store.dispatch(updateTargetActionHistory('learner_course', 'subscribed', MODEL_FEEDBACK)));
  await emit();
  await emit();
  expect(container.textContent).toBe('How easy was it?');
});
