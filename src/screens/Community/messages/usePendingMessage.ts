import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { ShownMessage } from '@/modules/community/messageSelectors';
import { pendingTextSelector, type WrittenPlace } from '@/modules/community/writing';
import { useCurrentUser, userDisplayNameSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { escapeTags } from '@/utils/htmlText';
import { TimeHelper } from '@/utils/TimeHelper';

/** No stored message has it. */
export const PENDING_ID = -1;

/** The user's text from the press on, until the stored message takes its place. */
export function usePendingMessage(place: WrittenPlace): ShownMessage | undefined {
  const text = useSelector((state: RootState) => pendingTextSelector(state, place));
  const displayname = useSelector(userDisplayNameSelector);
  const { firstname, lastname, img, timezone } = useCurrentUser();
  return useMemo(
    () =>
      text === undefined
        ? undefined
        : {
            messageId: PENDING_ID,
            message: `<p>${escapeTags(text).replaceAll('\n', '<br>')}</p>`,
            // By the user's own clock, as the platform will write it.
            date: TimeHelper.formatTimeZonedDate(TimeHelper.currentUtcDate(), 'UTC', timezone),
            displayname,
            firstname: firstname ?? '',
            lastname: lastname ?? '',
            picture: img ?? '',
            isPinned: false,
            isEdited: false,
            files: [],
          },
    [text, displayname, firstname, lastname, img, timezone],
  );
}
