/*
 * Mounts the rich text editor empty or with a given message, and prints the text it last reported
 * below it.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { TRRichTextEditor } from '@/components/richText/TRRichTextEditor/TRRichTextEditor';
import type { StoryGroup } from '@/playground/types';

/**
 * Holds escaped characters beside real tags. The picture's address contains no image, so a live
 * `onerror` would replace the whole page's text with 1.
 */
const MESSAGE =
  '<p>Hi <b>you</b> &amp; &lt;me&gt;<br>\n<img src="data:," onerror="document.body.textContent = 1">' +
  '<a class="fr-file" href="https://acme.example/a.pdf">a.pdf</a></p><p>End</p>';

function Editor({ name, defaultValue }: { name: string; defaultValue?: string }) {
  // Filled by `onChangeText` alone; the default value is not copied here.
  const [text, setText] = useState('');
  return (
    <View style={{ height: 400 }} testID={name}>
      <TRRichTextEditor placeholder="Write" defaultValue={defaultValue} onChangeText={setText} />
      <Text testID="heard">{text}</Text>
    </View>
  );
}

const group: StoryGroup = {
  name: 'Text editor',
  variants: [
    { name: 'editor', render: () => <Editor name="new" /> },
    { name: 'with a text of somebody else', render: () => <Editor name="given" defaultValue={MESSAGE} /> },
  ],
};

export default group;
