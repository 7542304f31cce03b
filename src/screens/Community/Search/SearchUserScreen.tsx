import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { useTypingPause } from '@/components/hooks/useTypingPause';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { fetchUsersList, searchUser } from '@/modules/community/actions';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRCommunityNavigationHeader } from '../header/TRCommunityNavigationHeader';
import { UsersList } from './UsersList';

/** The route "Search": colleagues to begin a direct talk with. */
export function SearchUserScreen() {
  const dispatch = useDispatch();
  const field = useRef<TRIconInputHandle>(null);
  const [term, setTerm] = useState('');
  const [isBegun, setBegun] = useState(false);

  const typing = useTypingPause(Metrics.SEARCH_DEBOUNCE_DURATION, (text) => {
    setTerm(text);
    dispatch(searchUser(text));
  });
  const begin = useEffectEvent(() => {
    field.current?.clear();
    typing.stop();
    setTerm('');
    dispatch(fetchUsersList());
    setBegun(true);
  });
  useFocusEffect(useCallback(() => begin(), []));

  return (
    <View style={styles.page}>
      <TRCommunityNavigationHeader
        title={t('create_discussion')}
        displayArrowBack
        handleGoBackAction={NavigationService.goBack}
      />
      <View style={[styles.search, useIsLandscape() && { marginHorizontal: DeviceInsets.getHorizontalSpace() }]}>
        <TRStyledText type="title1" numberOfLines={1}>
          {toCapitals(t('search'))}
        </TRStyledText>
        <TRIconInput
          ref={field}
          iconName="fa-solid fa-magnifying-glass"
          allowInputClear
          autoCapitalize="none"
          placeholder={t('search')}
          onChangeText={typing.type}
          testID="community-users-search"
        />
      </View>
      <UsersList
        term={term}
        isWaiting={!isBegun || typing.isTyping}
        onRetry={() => dispatch(term ? searchUser(term) : fetchUsersList())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  search: { gap: Metrics.GRIDx2, paddingTop: Metrics.GRIDx3, paddingHorizontal: Metrics.PAGE_PADDING },
});
