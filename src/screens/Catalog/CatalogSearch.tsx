import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import type { CatalogFiltersValue, TrainingListType } from '@/modules/catalog/types';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { defaultColors } from '@/theme/colors';

interface CatalogSearchProps {
  type: TrainingListType;
  /** Called a moment after the learner has typed. */
  onSearch: (search: string) => void;
}

/** Milliseconds after the last letter. */
const PAUSE = 700;

/**
 * The search of one list. It shows what the list is searched for, unless the learner has gone on typing: the answer to
 * "ab" does not replace "abc".
 */
export function CatalogSearch({ type, onSearch }: CatalogSearchProps) {
  const { search: stored = '' }: Partial<CatalogFiltersValue> = useSelector(selectedFiltersGenerator(type));
  const [text, setText] = useState(stored);
  const [followed, setFollowed] = useState(stored);
  const [isAhead, setAhead] = useState(false);
  const [typed, setTyped] = useState<{ text: string }>();

  const search = useEffectEvent((sought: string) => {
    setTyped(undefined);
    onSearch(sought);
  });
  useEffect(() => {
    if (!typed) return;
    const timer = setTimeout(() => search(typed.text), PAUSE);
    return () => clearTimeout(timer);
  }, [typed]);

  if (stored !== followed) {
    setFollowed(stored);
    if (!isAhead) setText(stored);
    else if (stored === text) setAhead(false);
  }

  const change = (changed: string) => {
    setText(changed);
    setAhead(changed !== stored);
    setTyped({ text: changed });
  };
  return (
    <TRIconInput
      iconName="fa-solid fa-magnifying-glass"
      placeholder={t('search')}
      value={text}
      onChangeText={change}
      allowInputClear
      autoCapitalize="none"
      backgroundContainerColor={defaultColors.foundations.white}
      testID="catalog_trainings_search_input"
    />
  );
}
