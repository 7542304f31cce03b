import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Cover, createPages } from './createPages';
import { keepHistory } from './frameHistory';
import type { WebView as Contract } from './types';

export const WebView: Contract = (props) => {
  const { ref, source, startInLoadingState, renderLoading, renderError, containerStyle, style, testID } = props;
  const [cover, setCover] = useState<Cover>(startInLoadingState ? 'loading' : 'nothing');
  const box = useRef<View>(null);
  const latestProps = useRef(props);
  const [pages] = useState(() => createPages(() => latestProps.current, setCover));

  useLayoutEffect(() => {
    latestProps.current = props;
  });
  useImperativeHandle(ref, () => pages, [pages]);
  useEffect(() => {
    if (!box.current) return;
    const giveStepsBack = keepHistory();
    return () => {
      pages.close();
      giveStepsBack();
    };
  }, [pages]);
  useEffect(() => {
    const element: unknown = box.current;
    if (element && element instanceof HTMLElement) pages.open(element, source);
  }, [pages, source]);

  return (
    <View style={[styles.container, containerStyle]}>
      <View ref={box} testID={testID} style={[styles.pages, style]} />
      {cover === 'loading' && renderLoading?.()}
      {typeof cover === 'object' && renderError?.(cover.domain, cover.code, cover.description)}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { flex: 1, overflow: 'hidden' },
  pages: { flex: 1, backgroundColor: 'white' },
});
