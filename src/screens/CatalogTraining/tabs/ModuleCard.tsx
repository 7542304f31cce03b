import { Fragment, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { IMAGE_SIZE, TRItemHeading2 } from '@/components/cards/TRItemHeading2/TRItemHeading2';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { TRModuleSessionInfo } from '@/components/sessions/TRModuleSessionInfo/TRModuleSessionInfo';
import type { ModuleSession, OnlineModule, TrainingModules } from '@/modules/catalogTraining/types';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

const STEP_PICTURE_SIZE = device.isTablet() ? 45 : 30;
const INDENT = IMAGE_SIZE + Metrics.GRIDx2;

function ModuleDescription({ html }: { html: string }) {
  const mediaMaxWidth = Metrics.getMediaMaxWidth(useScreenOrientation()) - INDENT;
  return <TRHtmlRenderer html={html} mediaMaxWidth={mediaMaxWidth} />;
}

const Steps = ({ steps }: Pick<OnlineModule, 'steps'>) =>
  steps.map(({ type, name, imageSource, number }) => (
    <View key={type} style={styles.step}>
      <TRImage source={imageSource} width={STEP_PICTURE_SIZE} height={STEP_PICTURE_SIZE} />
      <TRStyledText style={styles.stepName}>{`${name} (${number})`}</TRStyledText>
    </View>
  ));

const Sessions = ({ sessions }: { sessions: ModuleSession[] }) =>
  sessions.map(({ id, ...facts }, index) => (
    <Fragment key={id}>
      {index > 0 && <TRSeparator />}
      <TRModuleSessionInfo {...facts} />
    </Fragment>
  ));

/** A chapter of the course. It unfolds. */
export const ModuleCard = memo(function ModuleCard({ module }: { module: TrainingModules['modules'][number] }) {
  const { title, imageSource, description } = module;
  const subtitle = module.type === 'physical' ? module.subtitle : undefined;
  return (
    <TRCollapsibleItem
      heading={<TRItemHeading2 image={imageSource} title={title} subtitle={subtitle} />}
      collapsedIcon="fa-solid fa-chevron-up"
      onToggle={doNothing}
      testID="catalog-module"
    >
      <View style={styles.body}>
        {description !== '' && <ModuleDescription html={description} />}
        {module.type === 'online' ? <Steps steps={module.steps} /> : <Sessions sessions={module.sessions} />}
      </View>
    </TRCollapsibleItem>
  );
});

const styles = StyleSheet.create({
  body: { gap: Metrics.GRIDx2, marginTop: Metrics.GRIDx2, marginStart: INDENT },
  step: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  stepName: { flex: 1 },
});
