import { useSelector, useStore } from 'react-redux';
import { type TranslationKey, t } from '@/i18n/i18n';
import type { FirstState } from '@/store/current';
import { HomeStrip, type HomeStripProps, type StripItem } from './HomeStrip';

/** Of one section. To be made once: its cards are drawn again when a part changes. */
export interface SectionParts<Item extends StripItem>
  extends Pick<HomeStripProps<Item>, 'Card' | 'Placeholder' | 'onPressItem' | 'testIDs'> {
  title: TranslationKey;
  itemsSelector(state: FirstState): readonly Item[];
  isAwaitedSelector(state: FirstState): boolean;
  /** Leads to all of them, of which the home screen shows the first. */
  onPressSeeMore(state: FirstState): void;
}

/** What the home screen's list says to each of its sections. */
export interface SectionProps {
  /** The news stand before the section, or will. */
  newsActivated?: boolean;
}

/** A strip that reads what it shows from the store. */
export function HomeSection<Item extends StripItem>({
  parts: { title, itemsSelector, isAwaitedSelector, onPressSeeMore, ...strip },
  newsActivated,
}: SectionProps & { parts: SectionParts<Item> }) {
  const { getState } = useStore<FirstState>();
  return (
    <HomeStrip
      {...strip}
      title={t(title)}
      items={useSelector(itemsSelector)}
      isLoading={useSelector(isAwaitedSelector)}
      onPressSeeMore={() => onPressSeeMore(getState())}
      newsActivated={newsActivated}
    />
  );
}
