/*
 * Puts the filter blocks into one dialog and shows what each holds and how often it has reported.
 * Every block has its own useFilter record in Filters, above the Dialog, and reports through apply
 * or replace. The footer either resets all records or copies their values into the text outside
 * the dialog. The blocks write to their records at once, so "Apply" publishes values rather than
 * committing them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRDatePicker } from '@/components/fields/TRDatePicker/TRDatePicker';
import type { KeywordItem } from '@/components/fields/TRDropDownList/types';
import type { Category } from '@/components/filters/CategoriesSection/types';
import {
  CategoriesSingleSelectionFilter,
  type CategoryChoice,
} from '@/components/filters/CategoriesSingleSelectionFilter/CategoriesSingleSelectionFilter';
import { CertifyingTrainings } from '@/components/filters/CertifyingTrainings/CertifyingTrainings';
import { TRCategoriesFilter } from '@/components/filters/TRCategoriesFilter/TRCategoriesFilter';
import { TRCheckBoxFilter } from '@/components/filters/TRCheckBoxFilter/TRCheckBoxFilter';
import { type DateRange, TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { TRKeywordsFilter } from '@/components/filters/TRKeywordsFilter/TRKeywordsFilter';
import { TRListFilter } from '@/components/filters/TRListFilter/TRListFilter';
import { TRSelectFilter } from '@/components/filters/TRSelectFilter/TRSelectFilter';
import type { RangeValue } from '@/components/filters/TRSliderRangeFilter/range';
import { TRSliderRangeFilter } from '@/components/filters/TRSliderRangeFilter/TRSliderRangeFilter';
import { TRTrainingsNotRegistered } from '@/components/filters/TRTrainingsNotRegistered/TRTrainingsNotRegistered';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { StoryGroup } from '@/playground/types';
import { EventBus } from '@/services/EventBus';

/**
 * Covers the shapes a category can take: with a picture, with several subcategories, with one,
 * with an empty list and with none given. There are six entries, one more than the limit of 5
 * passed to TRCategoriesFilter, so the list has something to hold back.
 */
const CATEGORIES: Category[] = [
  {
    id: 1,
    name: 'Management',
    imageUrl: `${location.origin}/pictures/acme/course-safety.png`,
    subCategories: [
      { id: 11, name: 'Leading a team' },
      { id: 12, name: 'Giving feedback that helps, also when there is little to praise' },
    ],
  },
  { id: 2, name: 'Safety at work', subCategories: [] },
  { id: 3, name: 'Languages', subCategories: [{ id: 31, name: 'English' }] },
  { id: 4, name: 'Sales' },
  { id: 5, name: 'Software' },
  { id: 6, name: 'Environment and sustainable development' },
];

/**
 * The index becomes the id, so ['A', 'B'] gives the ids 0 and 1. Ids are unique only within one
 * list: KEYWORDS and SKILLS both start at 0.
 */
const toKeywords = (names: string[]): KeywordItem[] => names.map((name, id) => ({ id, label: name, name }));
/**
 * Single letters stand beside longer names, and some names have accents. 'Mänager' and
 * 'Management' share the beginning "Manage" only when the accent is ignored, which matters when
 * trying out a search.
 */
const KEYWORDS = toKeywords(['A', 'B', 'C', 'Management', 'Human resources', 'Mänager', 'Négociation', 'Vente']);
/**
 * Yields "Skill 1" to "Skill 12"; the index starts at 0, hence the + 1.
 */
const SKILLS = toKeywords(Array.from({ length: 12 }, (_, index) => `Skill ${index + 1}`));

/**
 * The const assertion keeps the translation keys as literal types rather than plain strings.
 */
const SORTING = [
  { value: 'asc', translationKey: 'sort_name_asc' },
  { value: 'desc', translationKey: 'sort_name_desc' },
] as const;

/**
 * The values are texts, so the initial type in Filters has to be '1', not the number 1.
 */
const TYPES = [
  { label: 'Course', value: '1' },
  { label: 'Classroom', value: '2' },
];

/**
 * Taken once when the module loads, so each render passes the same Date object as the upper bound.
 */
const TODAY = new Date();

/** What a block has, and what it has handed over: how often, and what came of it last. */
function useFilter<Value>(initial: Value) {
  // Value and count share one state, so they change in the same update. Starting from [] and 0, a
  // rule that adds 'A' leads to ['A'] and 1; replacing that with [] leads to [] and 2, so the
  // count tells a cleared block from an untouched one.
  const [{ value, count }, hold] = useState({ value: initial, count: 0 });
  return {
    value,
    record: { value, count },
    /** For blocks that hand over what they make of the held value. */
    apply: (rule: (held: Value) => Value) => hold((held) => ({ value: rule(held.value), count: held.count + 1 })),
    // For blocks that hand over the finished value. It counts even when the new value equals the
    // old one, which makes repeated reports visible.
    replace: (changed: Value) => hold((held) => ({ value: changed, count: held.count + 1 })),
    // Also returns the count to 0, so a reset does not look like a report. It uses the initial
    // value of the current render, whereas useState keeps the first one, so callers should pass an
    // equal value each time.
    reset: () => hold({ value: initial, count: 0 }),
  };
}

function Filters() {
  // Closing the dialog changes only this flag. The records live outside the dialog, so values
  // chosen before a dismissal are there when it opens again, though applied does not show them
  // yet.
  const [isOpen, setOpen] = useState(false);
  // Empty until the first "Apply", then a snapshot that later changes in the blocks leave alone.
  const [applied, setApplied] = useState('');

  const categories = useFilter<number[]>([]);
  const category = useFilter<CategoryChoice>({ category: null, subCategory: null });
  const sorting = useFilter('asc');
  const keywords = useFilter<string[]>([]);
  const dates = useFilter<DateRange>({ from: '', to: '' });
  // Allows both kinds because the field starts with a text while the picker may hand over a Date.
  // JSON turns a Date into ISO text, so the printed form can change after a choice.
  const stored = useFilter<Date | string>('2024-03-05 14:30:00');
  const price = useFilter<RangeValue>({ from: '', to: '' });
  // This flag and the next two flip through apply with a negating rule, which acts on the held
  // value rather than on one captured by a render.
  const certifying = useFilter(false);
  const notRegistered = useFilter(false);
  const withPoints = useFilter(false);
  const type = useFilter('1');
  const skills = useFilter<string[]>([]);
  // The order of the keys decides the order of the applied values and of the printed lines, and
  // the names end up in the test IDs: sorting becomes "held-sorting".
  const filters = {
    categories,
    category,
    sorting,
    keywords,
    dates,
    stored,
    price,
    certifying,
    notRegistered,
    withPoints,
    type,
    skills,
  };

  // Leaves isOpen and applied alone: the dialog stays open, and the text outside keeps the last
  // applied values until "Apply" is pressed again.
  const reset = () => {
    // Tells listeners to close a dropdown list before the values under it are reset.
    EventBus.emit(EventBus.EVENTS.CLOSE_DROPDOWN_LIST);
    for (const filter of Object.values(filters)) filter.reset();
  };
  const apply = () => {
    // Counts are left out. With nothing chosen, the text begins
    // [[],{"category":null,"subCategory":null},"asc", so a value is recognised by its position,
    // not by a name.
    setApplied(JSON.stringify(Object.values(filters).map(({ value }) => value)));
    setOpen(false);
  };
  // Passes the total, 6, not the number beyond the limit, which would be 1.
  const seeAll = t('see_all_categories', { nb: CATEGORIES.length });

  return (
    <>
      <TRButton text="Filters" onPress={() => setOpen(true)} testID="open-filters" />
      <TRStyledText testID="applied">{applied}</TRStyledText>
      <Dialog
        FooterComponent={
          <View style={styles.buttons}>
            <TRButton type="wire" text={t('reset_filters')} onPress={reset} style={styles.button} testID="reset" />
            <TRButton text={t('apply')} onPress={apply} style={styles.button} testID="apply" />
          </View>
        }
        onRequestClose={() => setOpen(false)}
        show={isOpen}
        title="Filters"
      >
        <View style={styles.blocks} testID="blocks">
          <TRCategoriesFilter
            items={CATEGORIES}
            limit={5}
            onValueChange={categories.apply}
            selectedValues={categories.value}
            showMoreText={seeAll}
            title="CATEGORIES"
          />
          <CategoriesSingleSelectionFilter
            items={CATEGORIES}
            onValueChange={category.replace}
            selectedCategoryId={category.value.category}
            selectedSubCategoryId={category.value.subCategory}
            title="ONE CATEGORY"
          />
          <TRListFilter
            items={SORTING}
            onValueChange={sorting.replace}
            selectedValue={sorting.value}
            showAsRadioButtons
            title={toCapitals(t('sort_by'))}
          />
          <TRKeywordsFilter
            items={KEYWORDS}
            onValueChange={keywords.apply}
            resetTitle={t('reset_all_selected_keywords')}
            selectedValues={keywords.value}
            testID="keywords"
            title="Keywords"
          />
          <TRDateRangeFilter
            date={dates.value}
            maximumDate={TODAY}
            setDate={dates.apply}
            title={toCapitals(t('session_date'))}
          />
          <TRDatePicker
            label="Stored as a text"
            onValueChange={stored.replace}
            selectedValue={stored.value}
            testID="stored_date"
          />
          <TRSliderRangeFilter
            displayRangeInputs
            max={500}
            min={0}
            range={price.value}
            setRange={price.replace}
            testID="price"
            title={toCapitals(t('price'))}
          />
          <CertifyingTrainings isSelected={certifying.value} onPress={() => certifying.apply((is) => !is)} />
          <TRTrainingsNotRegistered
            isSelected={notRegistered.value}
            label={t('registration_status')}
            onPress={() => notRegistered.apply((is) => !is)}
          />
          <TRCheckBoxFilter
            isSelected={withPoints.value}
            onValueChange={() => withPoints.apply((is) => !is)}
            text={t('with_experience_points')}
            title={toCapitals(t('experience_points'))}
          />
          <TRSelectFilter
            items={TYPES}
            onValueChange={type.replace}
            selectedValue={type.value}
            title={toCapitals(t('type'))}
          />
          <View>
            {Object.entries(filters).map(([name, { record }]) => (
              <TRStyledText key={name} type="s" testID={`held-${name}`}>
                {`${name}, ${record.count}: ${JSON.stringify(record.value)}`}
              </TRStyledText>
            ))}
          </View>
          <TRKeywordsFilter
            items={SKILLS}
            onValueChange={skills.apply}
            resetTitle={t('reset_all_selected_skills')}
            selectedValues={skills.value}
            testID="skills"
            title="Skills"
          />
        </View>
      </Dialog>
    </>
  );
}

const group: StoryGroup = { name: 'Filters', variants: [{ name: 'filter dialog', render: Filters }] };

export default group;

const styles = StyleSheet.create({
  blocks: { gap: 24 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
