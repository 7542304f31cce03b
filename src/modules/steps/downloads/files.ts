import { weakMapMemoize } from '@reduxjs/toolkit';
import { documentSelector } from '@/modules/documents/selectors';
import { currentEnvSelector } from '@/modules/environment/selectors';
import type { EnvSettings } from '@/modules/environment/types';
import { downloadedFilesSelector } from '@/modules/media/selectors';
import type { FilesOfItem, ScreenFiles } from '@/modules/media/types';
import type { RootState } from '@/store/current';
import { stripQueryString } from '@/utils/addresses';
import { StepType, UploadType } from '../constants';
import type { StepContent } from '../types';
import { DOWNLOADS } from './kinds';

/** The keys of the files that a content shows. Remembered, as texts take long to read. */
const listKeys = weakMapMemoize((content: StepContent, environment: EnvSettings): string[] =>
  (DOWNLOADS[content.stepType]?.listAddresses?.(content, environment) ?? []).flatMap((address) =>
    address ? stripQueryString(address) : [],
  ),
);

/** Whether a step shows what the device lacks, or has the file of an earlier link in the place of a store's document. */
export function lacksFilesSelector(state: RootState, stepId: number, content: StepContent): boolean {
  const { images, videos, documents } = state.media;
  if (content.stepType === StepType.Document) {
    const { type, boxid, tempLink } = content;
    if (type !== UploadType.Upload) return false;
    const linked = documents.step?.[stepId];
    return boxid ? Boolean(linked || !documentSelector(state, boxid)?.fileUri) : Boolean(tempLink && !linked);
  }
  return listKeys(content, currentEnvSelector(state)).some((key) => !images.step?.[key] && !videos.step?.[key]);
}

/**
 * What goes with a step. Steps that show the same picture or film have one copy of it, which bears the name of the step
 * that has fetched it last: it goes with the last of them that is on the device.
 */
export function ownFilesSelector(state: RootState, stepId: number, type: string): FilesOfItem {
  const environment = currentEnvSelector(state);
  const { [stepId]: step, ...others } = state.steps.items;
  const shown = new Set(step?.content && listKeys(step.content, environment));
  const needed = new Set(
    Object.values(others).flatMap((other) =>
      other?.downloadState && other.content ? listKeys(other.content, environment) : [],
    ),
  );
  const pick = (files: ScreenFiles = {}, named: ScreenFiles): ScreenFiles =>
    Object.fromEntries(
      Object.entries(files).filter(([key]) => (shown.has(key) || Object.hasOwn(named, key)) && !needed.has(key)),
    );

  const named = downloadedFilesSelector(state, stepId, type);
  const { images, videos } = state.media;
  return { ...named, imgFiles: pick(images.step, named.imgFiles), videoFiles: pick(videos.step, named.videoFiles) };
}
