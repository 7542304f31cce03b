import { compareContent } from './formatters';
import type { ResourceContent } from './types';

interface Sources {
  isConnected: boolean;
  /** As the platform has told it last. */
  content?: ResourceContent;
  /** Whether it has done so since the page was opened. */
  isAnswered: boolean;
  /** What is on the device. */
  kept?: ResourceContent;
}

interface Choice {
  content?: ResourceContent;
  /** It is shown from the device. */
  isCopy: boolean;
}

/** What the player shows. A network that comes or goes takes nothing away that was there. */
export function chooseContent({ isConnected, content, isAnswered, kept }: Sources): Choice {
  if (kept && !(isConnected && isAnswered)) return { content: kept, isCopy: true };
  if (
    kept?.resourceType === 'video' &&
    content?.resourceType === 'video' &&
    !compareContent({ content: kept }, content)
  )
    return { content: { ...content, systemUri: kept.systemUri }, isCopy: true };
  return { content: isConnected || isAnswered ? content : undefined, isCopy: false };
}
