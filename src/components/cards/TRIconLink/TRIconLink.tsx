import { memo } from 'react';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTextIcon2, type TRTextIcon2Props } from '@/components/cards/TRTextIcon2/TRTextIcon2';
import { doNothing } from '@/utils/doNothing';

interface TRIconLinkProps extends TRTextIcon2Props {
  onPress?: () => void;
  disabled?: boolean;
  testID?: string;
}

export const TRIconLink = memo(function TRIconLink({
  onPress = doNothing,
  disabled = false,
  containerStyle,
  testID,
  ...content
}: TRIconLinkProps) {
  return (
    <TRTouchableOpacity role="button" disabled={disabled} onPress={onPress} style={containerStyle} testID={testID}>
      <TRTextIcon2 {...content} />
    </TRTouchableOpacity>
  );
});
