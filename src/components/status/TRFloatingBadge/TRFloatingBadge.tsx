import { StyleSheet, View } from 'react-native';
import { TRNotificationNumber } from '@/components/status/TRNotificationNumber/TRNotificationNumber';

const OFFSET = -8;

/** "left" is the side where reading starts. */
const CORNERS = {
  topLeft: { top: OFFSET, start: OFFSET },
  topRight: { top: OFFSET, end: OFFSET },
  bottomLeft: { bottom: OFFSET, start: OFFSET },
  bottomRight: { bottom: OFFSET, end: OFFSET },
};

interface TRFloatingBadgeProps {
  number: number;
  position?: keyof typeof CORNERS;
}

/** A count at a corner of the parent, which gets the presses. */
export const TRFloatingBadge = ({ number, position = 'topRight' }: TRFloatingBadgeProps) => (
  <View style={[styles.box, CORNERS[position]]}>
    <TRNotificationNumber number={number} maxNumber={9} containerStyle={styles.badge} />
  </View>
);

const styles = StyleSheet.create({
  box: { position: 'absolute', width: 30, alignItems: 'center', zIndex: 1, pointerEvents: 'none' },
  badge: { alignSelf: 'flex-end' },
});
