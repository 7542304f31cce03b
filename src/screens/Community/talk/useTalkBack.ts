import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { onTalkBackPress } from '@/modules/community/navigation/actions';
import { currentCommunityRouteSelector } from '@/modules/community/navigation/selectors';
import { storeCommunityRoute } from '@/modules/community/navigation/storeActions';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** Back leads through the talks that were visited, and only then out of the community. */
export function useTalkBack(): void {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const { isFocused } = useNavigation();

  const goBack = useEffectEvent(() => {
    if (!isFocused()) return false;
    if (NavigationService.leaveVisit()) return true;
    const visited = currentCommunityRouteSelector(store.getState()).slice(0, -1);
    const last = visited.at(-1);
    if (!last) return false;
    dispatch(storeCommunityRoute(visited));
    dispatch(onTalkBackPress(last.talkId, last.boardId, last.entityId));
    return true;
  });
  // Subscribed once: the latest listener is asked first, and open dialogs must come before this one.
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => goBack());
    return () => subscription.remove();
  }, []);
}
