import type { CSSProperties } from 'react';

export const domFlex = {
  domFlex: { display: 'flex' },
  domFlex025: { flex: 0.25 },
  domFlex05: { flex: 0.5 },
  domFlex075: { flex: 0.75 },
  domFlex1: { flex: 1 },
  domFlex2: { flex: 2 },
  domFlex3: { flex: 3 },
  domFlex4: { flex: 4 },
  domFlex5: { flex: 5 },
  domFlex6: { flex: 6 },

  domFlexColumn: { flexDirection: 'column' },
  domFlexColumnReverse: { flexDirection: 'column-reverse' },
  domFlexRow: { flexDirection: 'row' },
  domFlexRowReverse: { flexDirection: 'row-reverse' },

  domFlexTop: { display: 'flex', alignItems: 'flex-start' },
  domFlexBottom: { display: 'flex', alignItems: 'flex-end' },
  domFlexMiddle: { display: 'flex', alignItems: 'center' },
  domFlexLeft: { display: 'flex', justifyContent: 'flex-start' },
  domFlexRight: { display: 'flex', justifyContent: 'flex-end' },
  domFlexCenter: { display: 'flex', justifyContent: 'center' },
  domFlexSpaceAround: { display: 'flex', justifyContent: 'space-around' },
  domFlexSpaceEvenly: { display: 'flex', justifyContent: 'space-evenly' },
  domFlexSpaceBetween: { display: 'flex', justifyContent: 'space-between' },
  domFlexPerfect: { display: 'flex', alignItems: 'center', justifyContent: 'center' },
  domFlexWrap: { display: 'flex', flexWrap: 'wrap' },
} as const;

/** What only a web page knows. */
export const domFlexRJS = {
  domFlex50: { flex: '0 0 50%' },
  domFlowWrap: { flexFlow: 'wrap' },
} satisfies Record<string, CSSProperties>;
