import type { ScrollViewProps } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';

export const renderGestureScrollView = (props: ScrollViewProps) => <ScrollView {...props} />;
