import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { ResourceFolderItem } from '@/components/cards/ResourceFolderItem/ResourceFolderItem';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { ResourceFolderListItem } from '@/modules/resources/types';
import { Spacing } from '@/theme/Spacing';

interface FoldersBlockProps {
  folders: readonly ResourceFolderListItem[];
  isFolded: boolean;
  onFold: (isFolded: boolean) => void;
}

/** The folders of a folder, as cards. */
export const FoldersBlock = ({ folders, isFolded, onFold }: FoldersBlockProps) => (
  <TRCollapsibleItem
    heading={
      <TRStyledText type="title1" role="heading" numberOfLines={1}>
        {toCapitals(t('resources.folders', { nb: folders.length }))}
      </TRStyledText>
    }
    collapsible={isFolded}
    onToggle={onFold}
    alwaysShowCollapsedIcon
    collapsedIcon="fa-solid fa-chevron-up"
    containerStyle={{ marginHorizontal: useSidePadding() }}
  >
    <View style={styles.cards}>
      {folders.map((folder) => (
        <ResourceFolderItem key={folder.id} folder={folder} />
      ))}
    </View>
  </TRCollapsibleItem>
);

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.SMALLER_PADDING, marginTop: Spacing.SMALLER_PADDING },
});
