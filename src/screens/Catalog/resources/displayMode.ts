import type { TranslationKey } from '@/i18n/i18n';
import type { IconName } from '@/theme/icons/names';

/** How a folder shows its files: as cards, below those of its folders, or as rows among them. */
export const DISPLAY_MODE = { GRID: 0, LIST: 1 } as const;

export type DisplayMode = (typeof DISPLAY_MODE)[keyof typeof DISPLAY_MODE];

interface Other {
  mode: DisplayMode;
  icon: IconName;
  label: TranslationKey;
}

/** What each one can be changed for. */
export const OTHER_MODES: Record<DisplayMode, Other> = {
  [DISPLAY_MODE.GRID]: {
    mode: DISPLAY_MODE.LIST,
    icon: 'fa-solid fa-table-list',
    label: 'accessibility.resources.show_as_list',
  },
  [DISPLAY_MODE.LIST]: {
    mode: DISPLAY_MODE.GRID,
    icon: 'fa-solid fa-table-cells-large',
    label: 'accessibility.resources.show_as_cards',
  },
};
