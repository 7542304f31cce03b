import type { CSSProperties } from 'react';

export const domSizing = {
  domWidth10: { width: '10%' },
  domWidth20: { width: '20%' },
  domWidth25: { width: '25%' },
  domWidth30: { width: '30%' },
  domWidth40: { width: '40%' },
  domWidth45: { width: '45%' },
  domWidth50: { width: '50%' },
  domWidth60: { width: '60%' },
  domWidth70: { width: '70%' },
  domWidth80: { width: '80%' },
  domWidth90: { width: '90%' },
  domWidth100: { width: '100%' },
  domWidth25px: { width: 25 },

  domHeight10: { height: '10%' },
  domHeight20: { height: '20%' },
  domHeight30: { height: '30%' },
  domHeight40: { height: '40%' },
  domHeight50: { height: '50%' },
  domHeight60: { height: '60%' },
  domHeight70: { height: '70%' },
  domHeight80: { height: '80%' },
  domHeight90: { height: '90%' },
  domHeight100: { height: '100%' },
  domMaxHeight100: { maxHeight: '100%' },
  domHeight80px: { height: 80 },
  domHeight25px: { height: 25 },
} as const;

/** What only a web page knows. */
export const domSizingRJS = {
  domHeight20Vh: { height: '20vh' },
  domBorderBox: { boxSizing: 'border-box' },
} satisfies Record<string, CSSProperties>;
