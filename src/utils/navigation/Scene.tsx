import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface SceneProps {
  isOpen?: boolean;
  header?: ReactNode;
  children: ReactNode;
}

/** A page of the stack that has no transitions. */
export const Scene = ({ isOpen = true, header, children }: SceneProps) => (
  <View style={[StyleSheet.absoluteFill, !isOpen && styles.hidden]} aria-hidden={!isOpen}>
    {header}
    <View role="main" style={styles.screen}>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  hidden: { display: 'none' },
});
