/** What the system has for the names that HTML may use everywhere. */
export const GENERIC_FONTS = { 'sans-serif': 'sans-serif', serif: 'serif', monospace: 'monospace' };
