import { domButtons } from './buttons';
import { domColors } from './colors';
import { domContainers } from './containers';
import { domDivider, domDividerRJS, domDividerRN } from './dividers';
import { domFlex, domFlexRJS } from './flex';
import { domForm, domFormRJS, domFormRN } from './forms';
import { domPositions } from './positions';
import { domProgress } from './progress';
import { domSizing, domSizingRJS } from './sizing';
import { domSpaces } from './spaces';
import { domTexts } from './texts';

const LABEL = {
  paddingTop: 5,
  paddingBottom: 5,
  color: '#A7A7A7',
  backgroundColor: '#EBEBEB',
  borderRadius: 4,
  fontWeight: 'bold',
} as const;

/**
 * The looks that all memorisation screens share with the partner's own, by name. Sides called "left" and "right" are just
 * these: screens that turn in Arabic lay `start` and `end` over them.
 */
export const domToolkit = {
  ...domColors,
  ...domTexts,
  ...domSizing,
  ...domSpaces,
  ...domFlex,
  ...domPositions,
  ...domContainers,
  ...domButtons,
  ...domForm,
  ...domDivider,
  ...domProgress,
  domLabel: { ...LABEL, paddingLeft: 10, paddingRight: 10, fontSize: 14 },
  domLabelQti: { ...LABEL, paddingLeft: 13, paddingRight: 13, fontSize: 12 },
  domOverflowHidden: { overflow: 'hidden' },
} as const;

/** Those that devices have in place of the others, or beside them. */
export const domToolkitRN = { ...domFormRN, ...domDividerRN };

/** Those of a web page. The app draws none itself. */
export const domToolkitRJS = {
  ...domSizingRJS,
  ...domFlexRJS,
  ...domFormRJS,
  ...domDividerRJS,
  domCursorPointer: { cursor: 'pointer' },
};
