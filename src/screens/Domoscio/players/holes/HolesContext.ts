import { createContext } from 'react';
import type { HoleRecord, ItemDisplay } from '../../toolkit/types';

export interface HolesValues {
  holes: readonly HoleRecord[];
  display: ItemDisplay;
  /** The place of the hole that was used last. */
  focusedIndex?: number;
  /** Takes what a field holds, and the hole's place. */
  inputCallback: (text: string, position: number) => void;
  /** Takes the number of the hole whose list is opened. */
  selectCallback: (number: number) => void;
  /** Takes the `id` of the chosen option. */
  storeSelectAnswer: (optionId: number) => void;
  onPressTooltip: (text: string) => void;
}

/** The text stays as it is drawn while somebody types, so its holes read here what changes. */
export const HolesContext = createContext<HolesValues | undefined>(undefined);
