import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface CameraViewProps {
  facing: 'front' | 'back';
  /** Called with the text of the QR code before the camera, again and again as long as it is there. */
  onCode: (text: string) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Shows what the camera sees. Only for whoever may use it. */
export type CameraView = ComponentType<CameraViewProps>;
