import type { ComponentType } from 'react';
import type { Variant } from '../types';
import { ActionsPanel } from './ActionsPanel';
import { KnobsPanel } from './KnobsPanel';
import { NotesPanel } from './NotesPanel';

/** What stands beside the list of stories, in this order. */
export const panels: { name: string; Panel: ComponentType<{ variant: Variant }> }[] = [
  { name: 'Actions', Panel: ActionsPanel },
  { name: 'Knobs', Panel: KnobsPanel },
  { name: 'Notes', Panel: NotesPanel },
];
