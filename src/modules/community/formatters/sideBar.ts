import type { BoardAnswer, EntityAnswer, SideBarAnswer, TalkAnswer } from '../answers';
import { DIRECT_MESSAGE_LIST_LIMITATION } from '../constants';
import { isDirectMessage, sortDirectMessageIds } from '../directTalks';
import type { CommunityBoard, CommunityEntity, DirectTalk, ListedTalk } from '../types';

export interface SideBar {
  entitiesList: number[];
  entitiesItems: Record<string, CommunityEntity>;
  boardsItems: Record<string, CommunityBoard>;
  talksItems: Record<string, ListedTalk>;
}

const formatDirectTalk = (answer: TalkAnswer): DirectTalk => ({
  id: Number(answer.id),
  memberIdsImplodedExcludingMe: answer.memberIdsImplodedExcludingMe ?? '',
  picture: answer.picture ?? '',
  firstName: answer.firstname ?? '',
  lastName: answer.lastname ?? '',
  userId: answer.userId ?? '',
  createDate: answer.createdate ?? '',
  lastMessageDate: answer.lastMessageDate ?? undefined,
});

const formatTalk = (answer: TalkAnswer, board: BoardAnswer, entity: EntityAnswer): ListedTalk => ({
  talkTitle: answer.name ?? '',
  isBoard: Boolean(answer.board),
  partnerName: answer.partnerName ?? undefined,
  isPrivateTalk: Boolean(answer.isPrivateTalk),
  isMuted: Boolean(answer.isMuted || board.isMuted || entity.isMuted),
  boardId: Number(board.id),
  ...(isDirectMessage(entity.id) && formatDirectTalk(answer)),
});

export function formatLeftSideBar(answer: SideBarAnswer | null | undefined): SideBar {
  const sideBar: SideBar = { entitiesList: [], entitiesItems: {}, boardsItems: {}, talksItems: {} };
  for (const entity of answer?.communityEntities ?? []) {
    const entityId = Number(entity.id);
    const boards = entity.boards ?? [];
    for (const board of boards) {
      const talks = board.talks ?? [];
      for (const talk of talks) sideBar.talksItems[Number(talk.id)] = formatTalk(talk, board, entity);
      const talkIds = talks.map(({ id }) => Number(id));
      sideBar.boardsItems[Number(board.id)] = {
        boardTitle: board.name ?? '',
        isInternal: Boolean(board.internal),
        isGeneral: Boolean(board.general),
        talks: isDirectMessage(entityId)
          ? sortDirectMessageIds(talkIds, sideBar.talksItems).slice(0, DIRECT_MESSAGE_LIST_LIMITATION)
          : talkIds,
        picture: board.picture ?? '',
        isMuted: Boolean(board.isMuted || entity.isMuted),
        entityId,
      };
    }
    sideBar.entitiesList.push(entityId);
    sideBar.entitiesItems[entityId] = {
      entityTitle: entity.name ?? '',
      boards: boards.map(({ id }) => Number(id)),
      isMuted: entity.isMuted,
    };
  }
  return sideBar;
}
