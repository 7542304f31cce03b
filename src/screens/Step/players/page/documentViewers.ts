import { buildValues } from '@/config/buildValues';

/** Pages that show what lies at the address behind them. */
function getViewers(): [first: string, second: string] {
  const [first, second] = buildValues.documentViewerUrls;
  return [`${first}/gview?embedded=true&url=`, `${second}/viewerng/viewer?embedded=true&url=`];
}

export const toViewer = (url: string): string => getViewers()[0] + encodeURIComponent(url);

/** What comes after a blank page: from one viewer the other, from any other page the address itself. */
export function findNext(blank: string, url: string): string {
  const [first, second] = getViewers();
  if (blank.startsWith(first)) return second + encodeURIComponent(url);
  return blank.startsWith(second) ? toViewer(url) : url;
}
