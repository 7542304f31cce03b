import { useState } from 'react';
import { Text, View } from 'react-native';
import { TRRichTextEditor } from '@/components/richText/TRRichTextEditor/TRRichTextEditor';
import type { StoryGroup } from '@/playground/types';

function Editor() {
  const [text, setText] = useState('');
  return (
    <View style={{ height: 400 }}>
      <TRRichTextEditor placeholder="Write" onChangeText={setText} />
      <Text testID="heard">{text}</Text>
    </View>
  );
}

const group: StoryGroup = { name: 'Text editor', variants: [{ name: 'editor', render: Editor }] };

export default group;
