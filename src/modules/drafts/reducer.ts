import { createReducer } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { dropDraft, isOfFiles, storeDraft } from './actions';
import type { DraftName, Drafts, FileDrafts } from './types';

const createDraftsReducer = <State extends Drafts | FileDrafts>(initial: State, isHeld: (name: DraftName) => boolean) =>
  createReducer<State>(initial, (builder) =>
    builder
      .addCase(storeDraft, (state, { payload: { name, draft } }) => {
        if (isHeld(name)) Object.assign(state, { [name]: draft });
      })
      .addCase(dropDraft, (state, { payload: { name, draft } }) => {
        if (deepEqual(Reflect.get(state, name), draft)) Reflect.deleteProperty(state, name);
      }),
  );

export const draftsReducer = createDraftsReducer<Drafts>({}, (name) => !isOfFiles(name));
export const fileDraftsReducer = createDraftsReducer<FileDrafts>({}, isOfFiles);
