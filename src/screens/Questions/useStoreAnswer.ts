import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { storeAnswer } from '@/modules/questions/actions';

/** Keeps what a view says about its question. It is always the same function, so that no view is drawn for it. */
export function useStoreAnswer() {
  const dispatch = useDispatch();
  return useCallback((...answer: Parameters<typeof storeAnswer>) => void dispatch(storeAnswer(...answer)), [dispatch]);
}
