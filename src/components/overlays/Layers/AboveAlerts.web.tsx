import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';

function createPlace(page: Document): HTMLElement {
  const place = page.createElement('div');
  place.style.cssText = 'position: fixed; inset: 0; z-index: 3; pointer-events: none';
  page.body.append(place);
  return place;
}

const place = globalThis.document && createPlace(document);

/** Alerts stand beside the app in the page and cover all of it, so this stands there too. */
export const AboveAlerts = ({ children }: { children: ReactNode }) =>
  place ? createPortal(children, place) : children;
