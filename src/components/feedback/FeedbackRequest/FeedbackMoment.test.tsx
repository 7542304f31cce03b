/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeActionHistory, updateTargetActionHistory } from '@/modules/actionHistory/actions';
import { MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { FeedbackMoment } from './FeedbackMoment';

const page = { isInView: true };
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => page.isInView }));

jest.mock('@/components/feedback/questionnaires/ConnectedQuestionnaire', () => ({
  ConnectedQuestionnaire: ({ show }: { show: boolean }) => (show ? 'How easy was it?' : null),
}));

const openCourses = () => (
  <>
    <FeedbackMoment about="catalog" />
    <FeedbackMoment about="catalog" />
  </>
);

test('of all open courses one asks, and only whoever has registered by then and is still there', async () => {
  const { store, container, rerender } = await renderInApp(openCourses());
  const emit = () => act(async () => EventBus.emit(EVENTS.SHOW_FEEDBACK));
  act(() => void store.dispatch(storeActionHistory({ feedback: {}, general: {}, product_tour: {} })));
  await emit();
  expect(container.textContent).toBe('');

  act(() => void store.dispatch(updateTargetActionHistory('learner_course', 'subscribed', MODEL_FEEDBACK)));
  page.isInView = false;
  rerender(openCourses());
  await emit();
  expect(container.textContent).toBe('');

  page.isInView = true;
  rerender(openCourses());
  await emit();
  await emit();
  expect(container.textContent).toBe('How easy was it?');
});
