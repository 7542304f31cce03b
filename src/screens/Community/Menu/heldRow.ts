import type { onBoardMute, onEntityMute, onTalkMute } from '@/modules/community/actions';

/** A row of the menu that somebody holds. */
export interface HeldRow {
  place: 'section' | 'board' | 'talk';
  /** As the row shows it. */
  isMuted: boolean;
  toggle: ReturnType<typeof onEntityMute | typeof onBoardMute | typeof onTalkMute>;
}

export type OnHold = (row: HeldRow) => void;
