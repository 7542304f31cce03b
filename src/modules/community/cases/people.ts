import { addOnlineUser, removeOnlineUser, storeMembersList, storeOnlineUsers, storeUsersList } from '../storeActions';
import { talkOf } from './pages';
import { type Builder, mergeRecords } from './records';

export const answerPeople = (builder: Builder) =>
  builder
    .addCase(storeMembersList, (state, { payload }) => {
      const talk = talkOf(state, payload.talkId);
      const { membersList, adminsList, lastFetchDate } = payload;
      talk.members = { membersList, lastFetchDate };
      talk.admins = { adminsList, lastFetchDate };
      mergeRecords(state.members, payload.membersItems);
      mergeRecords(state.admins, payload.adminsItems);
    })
    .addCase(storeUsersList, ({ users }, { payload: { list, lastShownUser, isLoadMore } }) => {
      const known = new Set(isLoadMore ? users.list.map(({ userId }) => userId) : []);
      const added = isLoadMore ? list.filter(({ userId }) => !known.has(userId)) : list;
      users.list = isLoadMore ? [...users.list, ...added] : added;
      users.lastShownUser = lastShownUser;
    })
    .addCase(storeOnlineUsers, (state, { payload }) => {
      state.usersOnline = payload.onlineUsers;
    })
    .addCase(addOnlineUser, ({ usersOnline }, { payload: { userOnlineId } }) => {
      if (!usersOnline.includes(userOnlineId)) usersOnline.push(userOnlineId);
    })
    .addCase(removeOnlineUser, (state, { payload: { userOnlineId } }) => {
      if (state.usersOnline.includes(userOnlineId)) {
        state.usersOnline = state.usersOnline.filter((id) => id !== userOnlineId);
      }
    });
