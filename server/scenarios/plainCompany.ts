import { NO_CUSTOMIZATION } from './customization';
import { NO_FLAGS } from './flags';
import type { Company } from './types';

/** What a company is like that has no look of its own, and nothing to learn yet. */
export const PLAIN_COMPANY = {
  partners: {},
  flags: NO_FLAGS,
  customization: NO_CUSTOMIZATION,
  accountFields: [],
  courses: [],
  categories: [],
  labels: { keywords: [], skills: [], languages: [], groups: [] },
  paths: [],
  comments: [],
  boards: [],
  talks: [],
  library: { folders: [], files: [] },
  notifications: [],
} satisfies Partial<Company>;
