import { isDirectMessage } from '@/modules/community/directTalks';
import type { BoardItem, EntityItem, TalkItem } from '@/modules/community/navigation/types';

/** `isMuted`: itself, or what it lies in. */
export type MenuRow = { id: string; isMuted: boolean } & (
  | { kind: 'section'; section: EntityItem; isFirst: boolean }
  /** In the place of direct talks. */
  | { kind: 'hint' }
  | { kind: 'board'; board: BoardItem; entityId: number }
  | { kind: 'talk'; talk: TalkItem; boardId: number; entityId: number; isDirect: boolean }
);

function toBoardRows(board: BoardItem, entityId: number, isSectionMuted: boolean): MenuRow[] {
  const { boardId } = board;
  const isDirect = isDirectMessage(entityId);
  const isMuted = isSectionMuted || board.isMuted;
  const talks = board.talks.map(
    (talk): MenuRow => ({
      id: `talk ${talk.talkId}`,
      kind: 'talk',
      talk,
      boardId,
      entityId,
      isDirect,
      isMuted: isMuted || talk.isMuted,
    }),
  );
  // Direct talks have no board to unfold.
  return isDirect ? talks : [{ id: `board ${boardId}`, kind: 'board', board, entityId, isMuted }, ...talks];
}

function toSectionRows(section: EntityItem, isFirst: boolean, areAllMuted: boolean): MenuRow[] {
  const { entityId, isOpen, boards } = section;
  const id = `section ${entityId}`;
  const isMuted = areAllMuted || Boolean(section.isMuted);
  const heading: MenuRow = { id, kind: 'section', section, isFirst, isMuted };
  if (isOpen && boards.length === 0 && isDirectMessage(entityId)) {
    return [heading, { id: `${id} hint`, kind: 'hint', isMuted }];
  }
  return [heading, ...boards.flatMap((board) => toBoardRows(board, entityId, isMuted))];
}

/** The whole menu as the rows of one list: somebody can have hundreds of talks. */
export const toMenuRows = (menu: EntityItem[], areAllMuted: boolean): MenuRow[] =>
  menu.flatMap((section, index) => toSectionRows(section, index === 0, areAllMuted));
