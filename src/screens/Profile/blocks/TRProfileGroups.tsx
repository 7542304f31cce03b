import { memo } from 'react';
import { View } from 'react-native';
import type { Group } from '@/modules/profile/types';
import { BlockTitle } from './BlockTitle';
import { PictureStrip } from './PictureStrip';

export const TRProfileGroups = memo(function TRProfileGroups({ groups }: { groups?: Group[] | null }) {
  if (!groups?.length) return null;
  return (
    <View>
      <BlockTitle text="my_groups" />
      <PictureStrip items={groups} />
    </View>
  );
});
