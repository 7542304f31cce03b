export const ICON_SIZE = 15;
export const CATALOG_LAYOUT_FLAG_WRAPPER_SIZE = 32;
export const PROGRESS_BAR_HEIGHT = 5;
