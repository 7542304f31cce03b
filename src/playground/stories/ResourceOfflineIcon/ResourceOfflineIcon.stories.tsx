/*
 * Shows the offline icon as downloaded, not downloaded and downloading, built from a small table
 * of flags.
 */
import { ResourceOfflineIcon } from '@/components/cards/ResourceOfflineIcon/ResourceOfflineIcon';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';

/**
 * These flags are starting values; the knobs can still change them in each variant.
 */
const VARIANTS = [
  { name: 'downloaded offline item', isOffline: true, isLoading: false },
  { name: 'not downloaded offline item', isOffline: false, isLoading: false },
  { name: 'item is downloading offline', isOffline: false, isLoading: true },
];

const group: StoryGroup = {
  name: 'ResourceOfflineIcon',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: VARIANTS.map(({ name, isOffline, isLoading }) => ({
    name,
    // Each variant closes over its own row, so 'item is downloading offline' starts with Loading
    // on and Is Offline off.
    render: () => {
      const { boolean } = useKnobs();
      return (
        <ResourceOfflineIcon
          isOfflineItem={boolean('Is Offline', isOffline)}
          isLoading={boolean('Loading', isLoading)}
          storeOfflineResource={doNothing}
          deleteOfflineResource={doNothing}
        />
      );
    },
  })),
};

export default group;
