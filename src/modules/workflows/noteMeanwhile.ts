import type { Action } from '@reduxjs/toolkit';
import { buffers } from 'redux-saga';
import { actionChannel, flush, type SagaGenerator } from 'typed-redux-saga';

interface Outcome<Answer, Noted> {
  answer: Answer;
  news: Noted[];
}

/** An answer, and which of these actions came while it was on its way: the platform may not have known of them. */
export function* noteMeanwhile<Answer, Noted extends Action>(
  request: SagaGenerator<Answer>,
  isNoted: (action: Action) => action is Noted,
): SagaGenerator<Outcome<Answer, Noted>> {
  const channel = yield* actionChannel<Noted>(isNoted, buffers.expanding());
  try {
    const answer = yield* request;
    return { answer, news: yield* flush(channel) };
  } finally {
    channel.close();
  }
}
