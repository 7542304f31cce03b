declare module 'react-native-web/dist/exports/UIManager/index' {
  import type { MeasureOnSuccessCallback } from 'react-native';

  const UIManager: { measure: (view: Element, onSuccess: MeasureOnSuccessCallback) => void };
  export default UIManager;
}
