import { createReducer } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { dropDraft, isOfFiles, returnDrafts, storeDraft } from './actions';
import type { Drafts, FileDrafts } from './types';

const createDraftsReducer = <State extends Drafts | FileDrafts>(initial: State, isHeld: (name: string) => boolean) =>
  createReducer<State>(initial, (builder) =>
    builder
      .addCase(storeDraft, (state, { payload: { name, draft } }) => {
        if (isHeld(name)) Object.assign(state, { [name]: draft });
      })
      .addCase(dropDraft, (state, { payload: { name, draft } }) => {
        if (deepEqual(Reflect.get(state, name), draft)) Reflect.deleteProperty(state, name);
      })
      .addCase(returnDrafts, (state, { payload }) => {
        const returned = Object.entries(payload.drafts).filter(([name]) => isHeld(name) && !(name in state));
        Object.assign(state, Object.fromEntries(returned));
      }),
  );

export const draftsReducer = createDraftsReducer<Drafts>({}, (name) => !isOfFiles(name));
export const fileDraftsReducer = createDraftsReducer<FileDrafts>({}, isOfFiles);
