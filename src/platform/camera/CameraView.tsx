import { CameraView as DeviceCamera } from 'expo-camera';
import type { CameraView as Contract } from './types';

export const CameraView: Contract = ({ onCode, ...props }) => (
  <DeviceCamera
    {...props}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);
