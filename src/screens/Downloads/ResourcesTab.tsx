import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { NothingDownloaded } from './NothingDownloaded';

/** In the catalogue. */
const RESOURCES_TAB_INDEX = 1;

function openLibrary() {
  AnalyticsService.logEvent(EventName.SeeAllResourcesClicked);
  NavigationService.navigate('CatalogStack', { screen: 'Catalog', params: { initialTabIndex: RESOURCES_TAB_INDEX } });
}

/** Files of the company's library. None of them can be downloaded yet. */
export function ResourcesTab() {
  useEffect(() => AnalyticsService.logEvent('NavigateToDownloadResources'), []);

  return (
    <View style={styles.tab} testID="downloads_resources_screen_container">
      <NothingDownloaded
        text={t('downloads.empty_resources')}
        subtext={t('downloads.empty_resources_subtitle')}
        textButton={t('downloads.go_to_resources')}
        onPress={openLibrary}
        buttonTestID="downloads_empty_resources_button"
      />
    </View>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
