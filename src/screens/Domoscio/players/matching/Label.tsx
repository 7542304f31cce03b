import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import type { HtmlStyle } from '@/components/richText/html/types';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { TextDetails } from './TextDetails';
import { TAG_STYLES } from './tagStyles';

interface LabelProps {
  html: string | undefined;
  tagsStyles?: Record<string, HtmlStyle>;
}

/** For four lines. */
const ROOM = 76;
/** Less than one. */
const REST = 10;

/** A proposition. One that its row cuts off opens when it is pressed. */
export function Label({ html = '', tagsStyles = TAG_STYLES }: LabelProps) {
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [formulaWidth, setFormulaWidth] = useState(0);
  const [isOpen, setOpen] = useState(false);

  // What fills all the room may go on: a paragraph ends after its fourth line, and a formula shrinks.
  const isCut = size.height > ROOM - REST || (formulaWidth > 0 && formulaWidth >= Math.floor(size.width));
  const content = (
    <View style={styles.room}>
      <View onLayout={({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout)}>
        <HtmlToNativeViews
          html={html}
          isDnD
          textAlign="left"
          maxLines={4}
          tagsStyles={tagsStyles}
          setKatexWidth={setFormulaWidth}
        />
      </View>
    </View>
  );
  if (!isCut) return content;
  return (
    <>
      <TRTouchableOpacity role="button" onPress={() => setOpen(true)} testID="proposition-cut">
        {content}
      </TRTouchableOpacity>
      <TextDetails html={html} modalVisible={isOpen} close={() => setOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({ room: { justifyContent: 'center', maxHeight: ROOM, overflow: 'hidden' } });
