/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { storeActionHistory } from '@/modules/actionHistory/actions';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { ConnectedQuestionnaire } from './ConnectedQuestionnaire';

// The open questionnaire is about `training` while the check asks about `catalog`, so the block
// must reach beyond its own subject.
test('while one questionnaire is open, no other is due', async () => {
  const renderQuestionnaire = (show: boolean) => (
    <ConnectedQuestionnaire about="training" show={show} onClose={doNothing} />
  );
  // Drawn closed at first, when the effect dispatches nothing.
  const { store, rerender } = await renderInApp(renderQuestionnaire(false));
  // Makes `catalog` due, which the first check confirms; without it the last one would prove
  // nothing.
  act(() => void store.dispatch(storeActionHistory({ feedback: { learner_course_subscribed: 1 } })));
  expect(isFeedbackDueSelector(store.getState(), 'catalog')).toBe(true);

  rerender(renderQuestionnaire(true));
  expect(isFeedbackDueSelector(store.getState(), 'catalog')).toBe(false);
});
