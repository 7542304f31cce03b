import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRErrorContent } from '@/components/status/TRErrorContent/TRErrorContent';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { isCatalogActivatedSelector } from '@/modules/catalog/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { currentLevelXpSelector, isObjectivesActivatedSelector } from '@/modules/objectives/selectors';
import { refreshProfile } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import {
  certificatesSelector,
  documentsSelector,
  groupsSelector,
  objectivesSelector,
  statisticsSelector,
} from '@/modules/profile/selectors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRProfileAccomplishments } from './blocks/TRProfileAccomplishments';
import { TRProfileCertificates } from './blocks/TRProfileCertificates';
import { TRProfileGroups } from './blocks/TRProfileGroups';
import { TRProfileLegalDocuments } from './blocks/TRProfileLegalDocuments';
import { TRProfileObjectives } from './blocks/TRProfileObjectives';

const openOngoingCourses = () => NavigationService.navigate('MyTrainings', { initialTabIndex: 1 });

/** Everything below the heading. Nothing here follows a picture on its way. */
export function ReachedContainer() {
  const dispatch = useDispatch();
  const groups = useSelector(groupsSelector);
  const statistics = useSelector(statisticsSelector);
  const objectives = useSelector(objectivesSelector);
  const documents = useSelector(documentsSelector);
  const certificates = useSelector(certificatesSelector);
  const hasAccessToCatalog = useSelector(isCatalogActivatedSelector);
  const hasAccessToObjectives = Boolean(useSelector(isObjectivesActivatedSelector));
  const levelXp = useSelector(currentLevelXpSelector);
  const isRefreshing = useLocalFlag('PROFILE_REFRESHING');
  const isLoadingCertificate = useLocalFlag(FLAGS.FETCH_TOKEN_OPEN_CERTIFICATE);

  const hasCourses = (statistics?.nbCompletedTrainings ?? 0) > 0;
  // What the company or the edition does not show is reached nevertheless.
  const hasNothing = !hasCourses && !objectives?.nbTotal && !documents?.nbTotal && !certificates?.length;

  return (
    <TRScrollView
      contentContainerStyle={styles.content}
      refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshProfile())} />}
      showsVerticalScrollIndicator={false}
      testID="profile-scroll-view"
    >
      <FadeIn delay={400} duration={500} rise={40}>
        <View style={styles.blocks}>
          <TRProfileGroups groups={groups} />
          {hasCourses && (
            <TRProfileAccomplishments
              {...{ hasAccessToCatalog, hasAccessToObjectives, statistics, objectives, levelXp }}
            />
          )}
          {hasAccessToObjectives && <TRProfileObjectives objectives={objectives} />}
          {WhiteLabelConfig.modules.profile.displayLegalDocuments && <TRProfileLegalDocuments documents={documents} />}
          <TRProfileCertificates certificates={certificates} isLoadingCertificate={isLoadingCertificate} />
          {hasNothing && (
            <TRErrorContent
              title={t('no_achievements_yet')}
              subtitle={t('start_now_by_completing_courses')}
              buttonText={t('my_trainings')}
              buttonOnPress={openOngoingCourses}
            />
          )}
        </View>
      </FadeIn>
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: Metrics.PAGE_PADDING },
  blocks: { gap: Metrics.GRIDx5 },
});
