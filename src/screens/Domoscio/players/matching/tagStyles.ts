import { domToolkit } from '../../toolkit/styles/domToolkit';

const { domMarginRemove, domText13, domText14, domText15, domText16, domTextGreyDk200 } = domToolkit;

const text = { ...domText13, ...domTextGreyDk200 };

/** Of labels that stay where they are. */
export const TAG_STYLES = { p: { ...text, ...domMarginRemove } };

/** Of those that the learner moves. */
export const DRAG_TAG_STYLES = {
  p: domMarginRemove,
  h1: { ...domText16, ...domTextGreyDk200 },
  h2: { ...domText15, ...domTextGreyDk200 },
  h3: { ...domText14, ...domTextGreyDk200 },
  h4: text,
  h5: text,
  h6: text,
};
