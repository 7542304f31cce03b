import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { FLAGS } from '@/modules/community/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import { defaultColors } from '@/theme/colors';

interface TRThreadHeaderProps {
  title: string;
  subtitle: string;
  /** Follows the subtitle in the colour of mentions. */
  subtitleByParams: string;
}

/** The top of a thread. */
export function TRThreadHeader({ title, subtitle, subtitleByParams }: TRThreadHeaderProps) {
  usePageTitle(title);
  const isUploading = useLocalFlag(FLAGS.COMMUNITY_THREAD_FILE_UPLOAD_LOADING);
  return (
    <View style={styles.header}>
      <TRStatusBarSpacer color={defaultColors.foundations.white} />
      <View style={styles.row}>
        <TRBackButton
          disabled={isUploading}
          color={isUploading ? defaultColors.grey.light : defaultColors.grey.medium}
        />
        <TRItemHeading
          isThreadHeader
          title={title}
          subtitle={subtitle}
          subtitleByParams={subtitleByParams}
          titleNumberOfLines={1}
          containerStyle={styles.heading}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    borderBottomWidth: 1,
    borderBottomColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16 },
  heading: { flex: 1 },
});
