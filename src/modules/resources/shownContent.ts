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
  /** The file is shown from the device. */
  isCopy: boolean;
}

/** The file on the device, where it is shown as the platform's own would be. */
function findFile(kept?: ResourceContent): string | undefined {
  if (kept?.resourceType === 'video') return kept.systemUri;
  return kept?.resourceType === 'document' && kept.systemUri?.endsWith('.pdf') ? kept.systemUri : undefined;
}

/** What the player shows. A network that comes or goes takes nothing away that was there. */
export function chooseContent({ isConnected, content, isAnswered, kept }: Sources): Choice {
  // A text that is being read needs nothing else.
  const isReadable = isConnected || kept?.resourceType === 'text';
  if (kept && !(isReadable && isAnswered)) return { content: kept, isCopy: true };
  const systemUri = findFile(kept);
  if (kept && systemUri && content && !compareContent({ content: kept }, content))
    return { content: Object.assign({}, content, { systemUri }), isCopy: true };
  return { content: isConnected || isAnswered ? content : undefined, isCopy: false };
}
