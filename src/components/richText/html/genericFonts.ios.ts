export const GENERIC_FONTS = { 'sans-serif': 'System', serif: 'Times New Roman', monospace: 'Menlo' };
