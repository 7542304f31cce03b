import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { deleteDownloadedResources } from '@/modules/resources/actions';
import { FLAGS } from '@/modules/resources/constants';
import type { OfflineResource } from '@/modules/resources/types';

type Selection = readonly OfflineResource[];

export const isSelected = (selection: Selection, { id }: OfflineResource): boolean =>
  selection.some((selected) => selected.id === id);

/** What the learner has ticked, as long as the learner selects. It keeps what the filters hide meanwhile. */
export function useSelecting(resources: Selection) {
  const dispatch = useDispatch();
  const isDeleting = useLocalFlag(FLAGS.DELETE_OFFLINE_RESOURCES_LOADING);
  const [hasAsked, setAsked] = useState(false);
  const [selection, setSelection] = useState<Selection>();
  if (hasAsked && !isDeleting) {
    setAsked(false);
    setSelection(undefined);
  }
  return {
    selection,
    isDeleting,
    toggle: (resource: OfflineResource) =>
      setSelection((former = []) =>
        isSelected(former, resource) ? former.filter(({ id }) => id !== resource.id) : [...former, resource],
      ),
    toggleAll: () => setSelection((former) => (former?.length === resources.length ? [] : resources)),
    toggleMode: () => setSelection((former) => (former ? undefined : [])),
    deleteSelected: () => {
      dispatch(deleteDownloadedResources([...(selection ?? [])]));
      setAsked(true);
    },
  };
}

export type Selecting = ReturnType<typeof useSelecting>;
