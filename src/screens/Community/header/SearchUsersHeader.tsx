import { useDispatch } from 'react-redux';
import { onTalkPress } from '@/modules/community/navigation/actions';
import type { MessagePlace } from '../messages/MessageRow';
import { TRCommunityNavigationHeader } from './TRCommunityNavigationHeader';

interface SearchUsersHeaderProps extends MessagePlace {
  title: string;
}

/** The top of the search for somebody to write to. Its arrow leads back to the talk that the user came from. */
export function SearchUsersHeader({ title, talkId, boardId, entityId }: SearchUsersHeaderProps) {
  const dispatch = useDispatch();
  return (
    <TRCommunityNavigationHeader
      title={title}
      displayArrowBack
      handleGoBackAction={() => dispatch(onTalkPress(talkId, boardId, entityId, true))}
    />
  );
}
