import { View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';

/** What one item is called, and below it what it is, for the user to copy. */
export const TRPRenderRow = ({ title, value }: { title: string; value: string }) => (
  <View>
    <TRStyledText type="sBold" numberOfLines={1}>
      {title.toUpperCase()}
    </TRStyledText>
    <TRStyledText numberOfLines={3} selectable>
      {value}
    </TRStyledText>
  </View>
);
