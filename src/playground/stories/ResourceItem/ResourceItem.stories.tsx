/*
 * Shows the resource item for several resource types, plus a text item with a very long title. The
 * variants are generated from a table of items, so adding an entry there adds a variant.
 */
import type { ComponentProps } from 'react';
import { ResourceItem } from '@/components/cards/ResourceItem/ResourceItem';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';

/**
 * Spread first in each item, so fields written after it win; the folder replaces userName that
 * way.
 */
const common = { updateDate: '', userName: 'admin_internal_1', imageUrl: '' };

/**
 * The const assertion keeps type as the literal 'text' instead of string, so the object fits the
 * item type below.
 */
const text = { ...common, id: 7, title: 'text item', creationDate: '02/01/2023, 16h14', type: 'text' } as const;

const LONG_TITLE =
  "Lorem Ipsum is simply dummy text of the printing and typesetting industry. Lorem Ipsum has been the industry's standard dummy text ever since the 1500s, when an unknown printer took a galley of type and scrambled it to make a type specimen book.";

/**
 * Keys become variant names and, being non-numeric strings, keep their written order.
 */
const ITEMS: Record<string, ComponentProps<typeof ResourceItem>['item']> = {
  'video resource': { ...common, id: 1, title: 'video item', creationDate: '02/01/2023, 11h24', type: 'video' },
  'document resource': {
    ...common,
    id: 5,
    title: 'document item',
    creationDate: '02/01/2023, 16h13',
    type: 'document',
  },
  'iframe resource': { ...common, id: 13, title: 'iframe item', creationDate: '02/01/2023, 16h18', type: 'iframe' },
  'text resource': text,
  'text resource in list mode with long title': { ...text, title: LONG_TITLE },
  'folder resource in list mode': {
    ...common,
    userName: 'admin_internal_2',
    id: 10,
    title: 'folder item',
    creationDate: '02/01/2023, 15h15',
    type: 'folder',
    nbChildrenResources: 0,
  },
};

const group: StoryGroup = {
  name: 'ResourceItem',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: Object.entries(ITEMS).map(([name, item]) => ({
    name,
    // Every item gets the same layout, with titles given two lines, which the long title puts to
    // the test.
    render: () => (
      <ResourceItem
        item={item}
        titleNumberOfLines={2}
        pressResourceFile={doNothing}
        borderTopRadius={10}
        borderBottomRadius={10}
        marginBottom={0}
      />
    ),
  })),
};

export default group;
