import type { CSSProperties } from 'react';

export const domDivider = {
  domDivider: { width: 15, borderStyle: 'solid', borderWidth: 3, borderColor: '#EBEBEB', backgroundColor: '#EBEBEB' },
  domDividerVertical: {
    width: 2,
    height: 12,
    borderStyle: 'solid',
    borderWidth: 1,
    borderColor: '#EBEBEB',
    backgroundColor: '#EBEBEB',
  },
  domBorder0: { borderWidth: 0 },
  domBorder1: { borderStyle: 'solid', borderWidth: 1 },
  domBorder2: { borderStyle: 'solid', borderWidth: 2 },
  domBorder3: { borderStyle: 'solid', borderWidth: 3 },
  domBorder4: { borderStyle: 'solid', borderWidth: 4 },
  // As wide as the partner's own screens draw it.
  domBorder6: { borderStyle: 'solid', borderWidth: 4 },
  domBorderTopRadius20: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  domBorderBottomRadius20: { borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
} as const;

/** For devices. */
export const domDividerRN = {
  domBorderTop6: { borderStyle: 'solid', borderWidth: 0, borderTopWidth: 4 },
} as const;

/** What only a web page knows. */
export const domDividerRJS = {
  domBorderTop6: { borderTop: '4px solid' },
  domBorderRemove: { border: 'none' },
} satisfies Record<string, CSSProperties>;
