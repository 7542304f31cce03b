declare module 'react-native-web/dist/exports/ScrollView/ScrollViewBase' {
  import type { ComponentType, Ref } from 'react';
  import type { ScrollViewProps } from 'react-native';

  const ScrollViewBase: ComponentType<ScrollViewProps & { ref?: Ref<HTMLElement | null> }>;
  export default ScrollViewBase;
}

declare module 'react-native-web/dist/exports/UIManager/index' {
  import type { MeasureOnSuccessCallback } from 'react-native';

  const UIManager: { measure: (view: Element, onSuccess: MeasureOnSuccessCallback) => void };
  export default UIManager;
}

declare module 'react-native-web/dist/exports/Text/index' {
  import type { ComponentType } from 'react';
  import type { TextProps } from 'react-native';

  const Text: ComponentType<TextProps>;
  export default Text;
}
