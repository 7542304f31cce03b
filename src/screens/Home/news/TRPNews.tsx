/*
 * Shows the news as a carousel, a loader while they are being fetched, or a note that there are
 * none. `TRPNews` chooses between the three. `Carousel` joins `useLoop`, which tells the current
 * card and supplies the props for scrolling, with `useAutoplay`, which is given `turn`. Its pages
 * come from `withCopies`, so some entries can stand there twice, while the dots count the entries
 * alone.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS } from '@/modules/news/constants';
import type { BannerEntry } from '@/modules/news/types';
import { useDashboardBanner } from '@/modules/news/useDashboardBanner';
import { focus } from '@/platform/focus';
import { NewsLoader } from './NewsLoader';
import { newsStyles, useNewsLayout } from './newsLayout';
import { TRPNewsItem } from './TRPNewsItem';
import { useAutoplay } from './useAutoplay';
import { useLoop, withCopies } from './useLoop';

/** Between two cards, while they pass. */
const GAP = 8;

function Carousel({ entries }: { entries: readonly BannerEntry[] }) {
  const { cardWidth, cardHeight, spaceBefore, spaceBelow } = useNewsLayout();
  // Half the gap is padding on either side of a page. With a card of 300, a page is 308 wide, and
  // two neighbours are 4 + 4 = 8 apart.
  const pageWidth = cardWidth + GAP;
  // `current` is compared with the index of a dot, so it has to count entries and not pages with
  // copies.
  const { current, turn, scrollProps } = useLoop(entries.length, pageWidth);
  const holdProps = useAutoplay(turn);

  // The hold props sit on the outer view, around both cards and dots. A single entry gets no dots.
  return (
    <View {...holdProps} style={[newsStyles.news, { marginStart: spaceBefore }]} testID="home-news-carousel">
      <TRScrollView {...scrollProps} style={[styles.window, { width: pageWidth, height: cardHeight }]}>
        {withCopies(entries).map(({ entry, isCopy }, index) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: News have no ids, and their cards hold no state.
            key={index}
            {...(isCopy && focus.coveredProps)}
            style={[styles.page, { width: pageWidth, height: cardHeight }]}
          >
            <TRPNewsItem item={entry} isCopy={isCopy} />
          </View>
        ))}
      </TRScrollView>
      {entries.length > 1 && (
        <View aria-hidden style={[newsStyles.dots, { marginBottom: spaceBelow }]}>
          {entries.map((_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: All dots are alike.
            <View key={index} style={[newsStyles.dot, index !== current && styles.further]} testID="home-news-dot" />
          ))}
        </View>
      )}
    </View>
  );
}

/** The company's picture and its news, which take turns. */
export const TRPNews = memo(function TRPNews() {
  // Without props, `memo` spares it the renders of the list around it.
  const entries = useDashboardBanner();
  // Asked before the entries are looked at, so the loader also replaces news that are already
  // there. Both hooks run before any return, which keeps their order the same.
  if (useLocalFlag(FLAGS.LOADING)) return <NewsLoader />;
  return (
    <View testID="home-news-main-view">
      {entries.length > 0 ? (
        <Carousel entries={entries} />
      ) : (
        <TREmptyContent iconName="fa-solid fa-newspaper" text={t('no_news')} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  window: { flexGrow: 0 },
  page: { paddingHorizontal: GAP / 2 },
  further: { opacity: 0.4, transform: [{ scale: 0.6 }] },
});
