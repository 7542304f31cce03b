type ColorClass =
  | 'domTextGreyLt100'
  | 'domTextGreyLt200'
  | 'domTextDanger'
  | 'domTextSuccess'
  | 'domBgWhite'
  | 'domBgGreyLt100'
  | 'domBgDangerLt'
  | 'domBgSuccessLt'
  | 'domBorderGreyLt100'
  | 'domBorderGreyLt200'
  | 'domBorderDanger'
  | 'domBorderSuccess';

/** How an answer looks, by what is known of it. */
export const contentDisplayColors = <Classes extends Record<ColorClass, object>>(classes: Classes) => ({
  basic: {
    text: classes.domTextGreyLt100,
    background: classes.domBgWhite,
    border: classes.domBorderGreyLt100,
  },
  checked: {
    text: classes.domTextGreyLt200,
    background: classes.domBgGreyLt100,
    border: classes.domBorderGreyLt200,
  },
  wrong: { text: classes.domTextDanger, background: classes.domBgDangerLt, border: classes.domBorderDanger },
  success: { text: classes.domTextSuccess, background: classes.domBgSuccessLt, border: classes.domBorderSuccess },
  correction: {
    text: classes.domTextGreyLt100,
    background: classes.domBgDangerLt,
    border: classes.domBorderDanger,
  },
});

/** "rgb(0, 94, 184)" as "#005eb8". */
export function rgbToHex(color: string): string {
  const channels = color
    .slice(color.indexOf('(') + 1, color.indexOf(')'))
    .split(',')
    .slice(0, 3);
  return `#${channels.map((channel) => Number(channel).toString(16).padStart(2, '0')).join('')}`;
}
