import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import type { QuickLink } from '@/config/quickLinks';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { FLAGS } from '@/modules/dashboard/constants';
import { getValidQuickLinksSelector } from '@/modules/dashboard/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** The group calls them so in every language. */
const HEADING = 'Mes services';

const { white } = defaultColors.foundations;

function open({ name, url, openLinkIn }: QuickLink): void {
  if (openLinkIn === 'browser') void LinkingService.openUrl(url);
  else NavigationService.navigate('WebView', { uri: url, title: name, useCookies: true });
}

const Link = ({ link }: { link: QuickLink }) => (
  <TRTouchableOpacity role="link" onPress={() => open(link)} style={styles.link} testID="home-quick-links-item">
    <TRStyledText style={styles.name}>{link.name}</TRStyledText>
    <Chevron size={16} color={defaultColors.grey.light} />
  </TRTouchableOpacity>
);

const Loader = () => (
  <View aria-hidden style={[cardButtonStyles.card, styles.bar, styles.loader]} testID="home-quick-links-loader">
    <TRShimmer width={150} height={25} />
    <TRShimmer width={16} height={16} borderRadius={8} />
  </View>
);

/** The pages that somebody of the maker's own group needs at work. */
export function HomeQuickLinksSection() {
  const links = useSelector(getValidQuickLinksSelector);
  const isLoading = useLocalFlag(FLAGS.QUICK_LINKS_LOADING);
  const { primary } = useCustomizationColors();

  if (links.length === 0) return isLoading && <Loader />;
  return (
    <TRCollapsibleItem
      heading={
        <TRStyledText type="mSemiBold" color={white} forceColor>
          {HEADING}
        </TRStyledText>
      }
      collapsedIcon="fa-solid fa-chevron-up"
      iconColor={white}
      animateOnToggle
      titleContainerStyle={[styles.bar, { backgroundColor: primary }]}
      testID="home-quick-links"
    >
      <View style={[cardButtonStyles.card, styles.links]}>
        {links.map((link, index) => (
          <View key={link.name}>
            {index > 0 && <TRSeparator color={Spacing.BORDER_COLOR} height={1} />}
            <Link link={link} />
          </View>
        ))}
      </View>
    </TRCollapsibleItem>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 56, paddingHorizontal: Spacing.NORMAL_PADDING, borderRadius: Spacing.BORDER_RADIUS },
  loader: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  links: { marginTop: Spacing.SMALLER_PADDING },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.NORMAL_PADDING,
  },
  name: { flex: 1 },
});
