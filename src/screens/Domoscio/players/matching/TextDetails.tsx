import { StyleSheet, View } from 'react-native';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { TAG_STYLES } from './tagStyles';

interface TextDetailsProps {
  html: string;
  modalVisible: boolean;
  close: () => void;
}

/** The whole of a label. */
export const TextDetails = ({ html, modalVisible, close }: TextDetailsProps) => (
  <Dialog
    show={modalVisible}
    onRequestClose={close}
    hasTitle={false}
    HeaderComponent={
      <View style={styles.header}>
        <CloseCross size={20} onPress={close} testID="proposition-close" />
      </View>
    }
    dialogStyle={styles.card}
    removeFlex
    testID="proposition-details"
  >
    <HtmlToNativeViews html={html} isDnD textAlign="left" tagsStyles={TAG_STYLES} />
  </Dialog>
);

const styles = StyleSheet.create({
  card: { borderRadius: 20 },
  header: { alignItems: 'flex-end' },
});
