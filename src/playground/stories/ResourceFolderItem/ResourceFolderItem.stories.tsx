/*
 * Shows one folder tile for a fixed sample folder.
 */
import { ResourceFolderItem } from '@/components/cards/ResourceFolderItem/ResourceFolderItem';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';

/**
 * Zero child resources, so the story shows the folder with a count of nothing inside.
 */
const FOLDER = { id: 10, title: 'folder item', nbChildrenResources: 0 };

const group: StoryGroup = {
  name: 'ResourceFolderItem',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [{ name: 'folder resource in grid mode', render: () => <ResourceFolderItem folder={FOLDER} /> }],
};

export default group;
