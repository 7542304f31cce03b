import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ignorePress } from '@/components/overlays/TRBottomSheetContainer/ignorePress';
import { Announcement } from '@/components/status/Announcement/Announcement';
import { t } from '@/i18n/i18n';
import { dragging } from '@/platform/dragging';
import { defaultColors } from '@/theme/colors';
import type { DragRow, SortableProposition } from '../../toolkit/matching';
import type { FixedProposition } from '../../toolkit/types';
import { speakLabel } from '../labels';
import { DraggedRow } from './DraggedRow';
import { BORDER_COLOR, ROW_HEIGHT, rowStyles } from './rows';

interface MatchingDndProps {
  /** In the order in which the rows begin. */
  data: SortableProposition[];
  /** What stands beside the rows. */
  partners: FixedProposition[];
  /** Called with the rows in their order, at first and after each change. */
  onDragEnd: (rows: DragRow[]) => void;
}

const toRow = ({ id, label }: SortableProposition, index: number): DragRow => ({
  id: String(id),
  key: `item-${index}`,
  label,
  filled: true,
});

function move<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const others = items.filter((_, index) => index !== from);
  return [...others.slice(0, to), ...items.slice(from, from + 1), ...others.slice(to)];
}

/** A list that is sorted by finger, mouse, keys and screen reader. */
export function MatchingDnd({ data, partners, onDragEnd }: MatchingDndProps) {
  const [rows, setRows] = useState(() => data.map(toRow));
  /** A row on its way. The others keep their order until it is dropped, and only make room. */
  const [drag, setDrag] = useState<{ from: number; to: number }>();
  const [latest, setLatest] = useState<DragRow>();
  const [news, setNews] = useState('');
  const slots = useRef<(View | null)[]>([]);

  const reportFirst = useEffectEvent(() => onDragEnd(rows));
  useEffect(() => reportFirst(), []);

  const speakPlace = ({ label }: DragRow, place: number): string =>
    [
      speakLabel(label, place),
      t('rating_question_star_label', { rating: place + 1, max: rows.length }),
      speakLabel(partners[place]?.label, place),
    ].join(', ');

  const keep = (from: number, to: number) => {
    const row = rows[from];
    if (!row || !rows[to]) return;
    const moved = move(rows, from, to);
    onDragEnd(moved);
    setRows(moved);
    setNews(speakPlace(row, to));
  };
  const step = (from: number, to: number) => {
    keep(from, to);
    dragging.follow(slots.current[to]);
  };
  const lift = (from: number) => {
    setDrag({ from, to: from });
    setLatest(rows[from]);
  };
  const pass = (to: number) => setDrag((former) => (former && former.to !== to ? { ...former, to } : former));
  const drop = (from: number, to: number) => {
    ignorePress();
    setDrag(undefined);
    keep(from, to);
  };

  const shown = drag ? move(rows, drag.from, drag.to) : rows;
  return (
    <View style={rowStyles.column} testID="matching-list">
      {partners.map(({ id }, index) => (
        <View
          key={id}
          ref={(slot) => {
            slots.current[index] = slot;
          }}
          style={styles.slot}
        />
      ))}
      {rows.map((row, index) => (
        <DraggedRow
          key={row.key}
          label={row.label}
          name={speakPlace(row, index)}
          from={index}
          place={shown.indexOf(row)}
          last={rows.length - 1}
          isLifted={drag?.from === index}
          isUppermost={row === latest}
          isEnabled={!drag || drag.from === index}
          onLift={() => lift(index)}
          onPass={pass}
          onDrop={(to) => drop(index, to)}
          onStep={(by) => step(index, index + by)}
        />
      ))}
      <Announcement text={news} />
    </View>
  );
}

const styles = StyleSheet.create({
  slot: {
    height: ROW_HEIGHT,
    backgroundColor: defaultColors.domoscio.surface.disabledGrey,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: BORDER_COLOR,
    borderRadius: 4,
  },
});
