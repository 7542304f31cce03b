import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { storeAnswer } from '@/modules/questions/actions';
import type { AnswerValue, QuestionRecord } from '@/modules/questions/types';

/** Keeps what a view says about its question. It is always the same function, so that no view is drawn for it. */
export function useStoreAnswer() {
  const dispatch = useDispatch();
  return useCallback((...answer: Parameters<typeof storeAnswer>) => void dispatch(storeAnswer(...answer)), [dispatch]);
}

/** The same for a view that says nothing but its answer. */
export function useStoreAnswerTo({ idStep, questionanswerId }: QuestionRecord) {
  const store = useStoreAnswer();
  return useCallback((value: AnswerValue) => store(idStep, questionanswerId, value), [store, idStep, questionanswerId]);
}
