import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import type { CatalogFiltersValue, TrainingListType } from '@/modules/catalog/types';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { defaultColors } from '@/theme/colors';
import { createValue, useValue, type Value } from '@/utils/value';

/** What the learner has typed, until the list is searched for it. */
type SearchDraft = Value<{ text: string; isAskedFor: boolean } | undefined>;

interface CatalogSearchProps {
  type: TrainingListType;
  draft: SearchDraft;
  /** Called a moment after the learner has typed. */
  onSearch: (search: string) => void;
}

/** Milliseconds after the last letter. */
const PAUSE = 700;

/** For whoever draws the list: the field in its header goes with it when the device is turned. */
export const useSearchDraft = (): SearchDraft =>
  useState(() => createValue<ReturnType<SearchDraft['get']>>(undefined))[0];

/**
 * The search of one list. It shows what the list is searched for, unless the learner has gone on typing: the answer to
 * "ab" does not replace "abc".
 */
export function CatalogSearch({ type, draft, onSearch }: CatalogSearchProps) {
  const { search: stored = '' }: Partial<CatalogFiltersValue> = useSelector(selectedFiltersGenerator(type));
  const typed = useValue(draft);

  const search = useEffectEvent((text: string) => {
    // Blanks alone look for nothing.
    const sought = text.trim() && text;
    draft.set({ text: sought, isAskedFor: true });
    onSearch(sought);
  });
  useEffect(() => {
    if (!typed || typed.isAskedFor) return;
    const timer = setTimeout(() => search(typed.text), PAUSE);
    return () => clearTimeout(timer);
  }, [typed]);
  useEffect(() => {
    if (typed?.isAskedFor && typed.text === stored) draft.set(undefined);
  }, [draft, typed, stored]);

  return (
    <TRIconInput
      iconName="fa-solid fa-magnifying-glass"
      placeholder={t('search')}
      value={typed?.text ?? stored}
      onChangeText={(text) => draft.set({ text, isAskedFor: false })}
      allowInputClear
      autoCapitalize="none"
      backgroundContainerColor={defaultColors.foundations.white}
      testID="catalog_trainings_search_input"
    />
  );
}
