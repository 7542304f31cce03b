import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';

interface TRStateBoxProps {
  /** Of a step or a question. Unknown ones look as if nothing had been done. */
  status?: string;
  /** Diameter. */
  size?: number;
}

interface Look {
  icon: IconName;
  /** Of the disc behind the icon. */
  fill?: string;
}

const { marketing, grey, foundations } = defaultColors;

const SUCCESS: Look = { icon: 'fa-solid fa-check', fill: marketing.green };
const FAILURE: Look = { icon: 'fa-solid fa-xmark-large', fill: marketing.red };

const LOOKS = new Map<string, Look>([
  ['success', SUCCESS],
  ['done', SUCCESS],
  ['correct', SUCCESS],
  ['failed', FAILURE],
  ['fails', FAILURE],
  ['incorrect', FAILURE],
  ['reopened', { icon: 'fa-solid fa-arrow-rotate-left', fill: marketing.orange }],
  ['pending', { icon: 'fa-solid fa-clock', fill: marketing.lightOrange }],
  ['locked', { icon: 'fa-solid fa-lock-keyhole' }],
  ['notaccessible', { icon: 'fa-solid fa-hourglass-half' }],
]);

/** How far someone has come with a step or a question. */
export function TRStateBox({ status = '', size = 20 }: TRStateBoxProps) {
  const look = LOOKS.get(status);
  if (look && !look.fill) return <TRIcon name={look.icon} size={size} color={grey.medium} />;

  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.circle, circle, look ? { backgroundColor: look.fill } : styles.outline]}>
      {look && <TRIcon name={look.icon} size={size / 2} color={foundations.white} />}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  outline: { borderWidth: 1, borderColor: grey.medium },
});
