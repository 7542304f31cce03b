import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

const AVATAR_SIZE = Metrics.GRIDx9;

interface TRUserInfoHeaderProps {
  firstName: string;
  lastName: string;
  userDisplayName: string;
  imageUrl: string;
  /** Below the name. */
  extraInfo?: string;
  avatarSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Who has written something. */
export const TRUserInfoHeader = memo(function TRUserInfoHeader({
  firstName,
  lastName,
  userDisplayName,
  imageUrl,
  extraInfo = '',
  avatarSize = AVATAR_SIZE,
  containerStyle,
}: TRUserInfoHeaderProps) {
  return (
    <View style={[styles.row, containerStyle]}>
      <TRAvatar width={avatarSize} imageUrl={imageUrl} firstName={firstName} lastName={lastName} />
      <View style={styles.texts}>
        <TRStyledText type="bold">{userDisplayName}</TRStyledText>
        {extraInfo !== '' && (
          <TRStyledText type="sLight" color={defaultColors.grey.medium}>
            {extraInfo}
          </TRStyledText>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  texts: { flex: 1 },
});
