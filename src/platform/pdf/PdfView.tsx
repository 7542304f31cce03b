import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import { explain } from './explain';
import type { PdfView as Contract } from './types';

export const PdfView: Contract = ({ uri, renderLoading, onError }) => (
  <Pdf
    source={{ uri }}
    // The view would take certificates that nobody has signed, too.
    trustAllCerts={false}
    renderActivityIndicator={renderLoading}
    onError={(error) => onError(explain(error))}
    style={styles.view}
  />
);

const styles = StyleSheet.create({ view: { flex: 1 } });
