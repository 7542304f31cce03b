import { memo, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CameraView } from '@/platform/camera/CameraView';
import { permissions } from '@/platform/permissions';

export const CAMERA_TYPE = { Front: 'front', Back: 'back' } as const;

export const CAMERA_MODE = { Picture: 'picture', Video: 'video' } as const;

/** For owners who have no values of their own. The camera does not take them by itself. */
export const defaultProps = {
  isActive: true,
  cameraStyle: {},
  cameraContainer: {},
  // The text can hold somebody's access.
  onCodeScanned: () => console.log('[Camera] onCodeScanned'),
};

/** In milliseconds. The screen has come to rest by then. */
const START_DELAY = 400;

interface TRCameraProps {
  isActive?: boolean;
  /** Receives the text of the QR code in view, again and again. Owners who have enough of it switch `isActive` off. */
  onCodeScanned?: (text: string) => void;
  /** Without it the camera fills its parent. */
  cameraStyle?: StyleProp<ViewStyle>;
  /** Added to what fills the parent. */
  cameraContainer?: StyleProp<ViewStyle>;
}

/** Reads QR codes. It never asks for the permission: without one nothing shows. */
export const TRCamera = memo(function TRCamera({
  isActive = false,
  onCodeScanned,
  cameraStyle,
  cameraContainer,
}: TRCameraProps) {
  const [isGranted, setGranted] = useState(false);
  const [hasBegun, setBegun] = useState(false);
  const [isReady, setReady] = useState(false);

  useEffect(() => permissions.watchCamera(setGranted), []);

  const isWanted = isActive && isGranted;
  if (isWanted && !hasBegun) setBegun(true);
  useEffect(() => {
    if (!hasBegun) return;
    const timer = setTimeout(() => setReady(true), START_DELAY);
    return () => clearTimeout(timer);
  }, [hasBegun]);

  if (!isWanted || !isReady) return null;
  return (
    <CameraView
      facing={CAMERA_TYPE.Back}
      onCode={(text) => onCodeScanned?.(text)}
      style={cameraStyle ?? [StyleSheet.absoluteFill, cameraContainer]}
      testID="camera"
    />
  );
});
