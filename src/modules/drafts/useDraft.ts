import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/store/current';
import { storeDraft } from './actions';
import type { Drafts } from './types';

/**
 * In the place of `useState`, for what somebody types: it is there again when the same writer opens anew, also after a
 * restart, until `dropDraft` says that it was sent, or the learner signs out.
 */
export function useDraft<Name extends keyof Drafts>(name: Name, initial: Drafts[Name]) {
  const dispatch = useDispatch();
  const draft = useSelector((state: RootState): Drafts[Name] | undefined => state.drafts[name]) ?? initial;
  const setDraft = (changed: Drafts[Name]) => void dispatch(storeDraft(name, changed));
  return [draft, setDraft] as const;
}
