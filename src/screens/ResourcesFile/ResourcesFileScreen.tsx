import { useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { ResourceType } from '@/modules/resources/constants';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { AttachmentPage } from '@/screens/Attachments/AttachmentPage';
import { TRStepFullScreenExitHeader } from '@/screens/Step/TRStepFullScreenExitHeader';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { FileButtons } from './FileButtons';
import { PLAYERS } from './players';
import { useResource } from './useResource';

const Failure = ({ text }: { text: string }) => <TREmptyContent text={text} iconName="fa-solid fa-face-frown" />;

/** The route "ResourcesFile": a text, a film, a document or a web page of the company's library. */
export function ResourcesFileScreen({ route: { params } }: { route: { params: RouteParams['ResourcesFile'] } }) {
  const { id, type, title = t('resources.resource_detail_page') } = params;
  const { content, isCopy, isLoading, failure } = useResource(params);
  const screenOrientation = useScreenOrientation();
  const [isFullscreen, setFullscreen] = useState(false);

  const isVideo = type === ResourceType.video;
  const Player = PLAYERS[type];
  if (!Player) return <Failure text={t('resource_unavailable')} />;

  const drawBody = () => {
    if (isLoading) return <TRLoader />;
    if (failure) return <Failure text={t(failure)} />;
    return (
      <Player
        title={title}
        content={content}
        isConnected={!isCopy}
        screenOrientation={screenOrientation}
        isFullscreen={isFullscreen}
        onFullScreen={setFullscreen}
        canComment={false}
        fromResources
      />
    );
  };
  return (
    <View style={styles.page}>
      {(isFullscreen || !DeviceInsets.hasNotch) && (
        <StatusBar hidden={isFullscreen} animated={!isFullscreen || !isVideo} />
      )}
      {isFullscreen && !isVideo && (
        <>
          {DeviceInsets.hasNotch && <TRStatusBarSpacer />}
          <TRStepFullScreenExitHeader onFullscreenExit={() => setFullscreen(false)} />
        </>
      )}
      {!isFullscreen && (
        <TRHeader
          title={title}
          headerLeft={<TRBackButton size={20} />}
          headerRight={
            <FileButtons
              id={id}
              isVideo={isVideo}
              canDownload={!isLoading && Boolean(content?.allowdownload)}
              onFullscreenEnter={() => setFullscreen(true)}
            />
          }
        />
      )}
      <AttachmentPage reachesBottom={isFullscreen && isVideo} testID="resource_file">
        {drawBody()}
      </AttachmentPage>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
