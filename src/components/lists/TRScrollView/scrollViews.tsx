import { ScrollView } from 'react-native';
import { ScrollView as GestureScrollView } from 'react-native-gesture-handler';
import type { ScrollViews } from './types';

export const scrollViews: ScrollViews = {
  plain: ScrollView,
  gestures: (props: object) => <GestureScrollView {...props} />,
};
