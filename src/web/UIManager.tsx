import type { MeasureOnSuccessCallback } from 'react-native';
import UIManager from 'react-native-web/dist/exports/UIManager/index';

const isShown = (view: Element): boolean => view.getClientRects().length > 0;

/**
 * The toolkit's measuring, from which views also learn their layout. A page that lies under another one has no size in a
 * browser. On devices it keeps its own, and so it does here: a list would forget its width and its place.
 */
export default {
  ...UIManager,
  measure(view: Element, onSuccess: MeasureOnSuccessCallback): void {
    UIManager.measure(view, (...layout) => {
      if (isShown(view)) onSuccess(...layout);
    });
  },
};
