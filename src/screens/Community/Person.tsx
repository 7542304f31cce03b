import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import type { ListedPerson } from '@/modules/community/people';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { UserStatus } from './UserStatus';

interface PersonProps {
  person: ListedPerson;
  isOnline: boolean;
  avatarSize: number;
  statusSize: number;
  /** Of the role. */
  color?: string;
}

/** Somebody in a list, who is there or not. */
export const Person = ({
  person: { firstname, lastname, picture, displayName, roleName },
  isOnline,
  avatarSize,
  statusSize,
  color = defaultColors.grey.medium,
}: PersonProps) => (
  <View style={styles.row}>
    <View>
      <TRAvatar width={avatarSize} firstName={firstname} lastName={lastname} imageUrl={picture} />
      <UserStatus isOnline={isOnline} size={statusSize} />
    </View>
    <View style={styles.names}>
      <TRStyledText type="bold" numberOfLines={1}>
        {displayName}
      </TRStyledText>
      <TRStyledText type="s" color={color}>
        {roleName}
      </TRStyledText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx3 },
  names: { flex: 1 },
});
