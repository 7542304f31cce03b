import { memo, type ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { Layer } from '@/components/overlays/Layers/Layer';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRInfoModalProps {
  visible: boolean;
  /** Without it there is no close cross: the owner's own controls close the window. */
  title?: string;
  onPressClose?: () => void;
  children: ReactNode;
  FooterComponent?: ReactNode;
  /** Of the view that fills the screen around the box. */
  containerModalStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const { foundations } = defaultColors;
/** A notice that neither the back button nor a press outside closes. */
export const TRInfoModal = memo(function TRInfoModal({ visible, ...props }: TRInfoModalProps) {
  if (!visible) return null;
  return (
    <Layer name="dialogs" onBack={doNothing} label={props.title}>
      <InfoWindow {...props} />
    </Layer>
  );
});

function InfoWindow({
  title,
  onPressClose = doNothing,
  children,
  FooterComponent,
  containerModalStyle,
  testID,
}: Omit<TRInfoModalProps, 'visible'>) {
  return (
    <SafeAreaView style={[styles.overlay, containerModalStyle]} testID={testID}>
      <View style={styles.box}>
        {title ? (
          <View style={styles.titleRow}>
            <TRStyledText type="lBold" role="heading" style={styles.title}>
              {title}
            </TRStyledText>
            <CloseCross size={16} onPress={onPressClose} />
          </View>
        ) : null}
        <ScrollView style={styles.body} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          {children}
        </ScrollView>
        {FooterComponent}
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  overlay: {
    flex: 1,
    justifyContent: 'center',
    padding: Spacing.PADDING,
    backgroundColor: foundations.miscellaneous.overlay,
  },
  box: {
    ...highContrast.hiddenEdge,
    flexShrink: 1,
    paddingVertical: Spacing.MODAL_VERTICAL_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: foundations.white,
  },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    paddingHorizontal: Spacing.MODAL_HORIZONTAL_PADDING,
    marginBottom: Spacing.NORMAL_PADDING,
  },
  title: { flex: 1 },
  body: { flexGrow: 0 },
  content: { paddingHorizontal: Spacing.MODAL_HORIZONTAL_PADDING },
});
