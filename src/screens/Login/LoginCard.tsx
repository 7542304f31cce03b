import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Entrance } from './motion';
import type { EntranceName } from './motion/types';

interface LoginCardProps {
  entrance?: EntranceName;
  /** Of the entrance, in milliseconds. */
  duration?: number;
  children: ReactNode;
  testID?: string;
}

const isTablet = device.isTablet();

/** The white card of a login body: at the bottom of the page on phones, in its middle on tablets. */
export function LoginCard({ entrance = 'slide', duration, children, testID }: LoginCardProps) {
  const { bottom } = useSafeAreaInsets();
  // Offline, the notice below the app keeps that space clear.
  const isAtEdge = useIsConnected() && !isTablet;
  return (
    <View style={styles.body} testID={testID}>
      <Entrance kind={entrance} duration={duration} style={[styles.card, isAtEdge && { paddingBottom: SIDE + bottom }]}>
        {children}
      </Entrance>
    </View>
  );
}

/** Beside the fields, which leave this much of an upright phone. */
const SIDE = 32;
const RADIUS = Metrics.GRIDx5;

const styles = StyleSheet.create({
  body: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: isTablet ? 'center' : 'flex-end',
    marginTop: Metrics.GRIDx4,
  },
  card: {
    alignItems: 'center',
    gap: Metrics.GRIDx3,
    padding: SIDE,
    borderTopStartRadius: RADIUS,
    borderTopEndRadius: RADIUS,
    borderBottomStartRadius: isTablet ? RADIUS : 0,
    borderBottomEndRadius: isTablet ? RADIUS : 0,
    backgroundColor: defaultColors.foundations.white,
  },
});
