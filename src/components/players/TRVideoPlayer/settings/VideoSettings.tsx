import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBottomSheet } from '@/components/overlays/TRBottomSheet/TRBottomSheet';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { Slugs } from '@/modules/featureFlags/constants';
import { useLastingFlagValue } from '@/modules/featureFlags/useFeatureFlag';
import type { SubtitleTrack } from '@/modules/media/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';

interface Choices {
  subtitlesAvailable: SubtitleTrack[];
  currentRate: number;
  currentSubtitle?: SubtitleTrack;
  /** Then nobody gets through the film faster than it was made. */
  isFastForwardDisabled?: boolean;
  onChangeRate: (rate: number) => void;
  /** Without a track there are no subtitles. */
  onChangeSubtitles: (track?: SubtitleTrack) => void;
}

interface VideoSettingsProps extends Choices {
  bottomSheetRef: Ref<SheetHandle>;
  /** Told when the sheet comes, and when it has gone. */
  onChangedSettings: (isVisible: boolean) => void;
}

const SettingsInfo = { Subtitles: 'subtitles', SpeedRate: 'rate' } as const;

type Page = (typeof SettingsInfo)[keyof typeof SettingsInfo] | undefined;

export const playbackSpeedOptions = [0.75, 1, 1.25, 1.5];

const describeRate = (rate: number): string => (rate === 1 ? t('normal') : `x ${rate}`);

/** How fast the film runs, and which subtitles it has. */
export function VideoSettings({ bottomSheetRef, onChangedSettings, ...choices }: VideoSettingsProps) {
  const hasSubtitles = useLastingFlagValue(Slugs.SubtitlesGeneration);
  return (
    <TRBottomSheet ref={bottomSheetRef} inFront onChangeVisible={onChangedSettings}>
      <Pages {...choices} hasSubtitles={Boolean(hasSubtitles)} />
    </TRBottomSheet>
  );
}

function Pages({
  subtitlesAvailable,
  currentRate,
  currentSubtitle,
  isFastForwardDisabled = false,
  onChangeRate,
  onChangeSubtitles,
  hasSubtitles,
}: Choices & { hasSubtitles: boolean }) {
  const [page, setPage] = useState<Page>();
  const subtitle = currentSubtitle?.label || t('deactivated');
  const rate = describeRate(currentRate);

  if (page === SettingsInfo.SpeedRate) {
    const rates = playbackSpeedOptions.filter((option) => !isFastForwardDisabled || option <= 1);
    return (
      <>
        <Back onPress={() => setPage(undefined)} />
        {rates.map((option) => (
          <Choice
            key={option}
            text={describeRate(option)}
            isChosen={option === currentRate}
            onPress={() => onChangeRate(option)}
          />
        ))}
      </>
    );
  }
  if (page === SettingsInfo.Subtitles) {
    return (
      <>
        <Back onPress={() => setPage(undefined)} />
        <Choice text={t('deactivated')} isChosen={!currentSubtitle} onPress={() => onChangeSubtitles()} />
        {subtitlesAvailable.map((track) => (
          <Choice
            key={track.label}
            text={track.label}
            isChosen={track.label === currentSubtitle?.label}
            onPress={() => onChangeSubtitles(track)}
          />
        ))}
      </>
    );
  }
  return (
    <>
      {subtitlesAvailable.length > 0 && hasSubtitles && (
        <SettingOption
          icon="fa-solid fa-closed-captioning"
          title={t('subtitles')}
          value={subtitle}
          label={t('accessibility.video_player.current_subtitle', { subtitle })}
          onPress={() => setPage(SettingsInfo.Subtitles)}
          testID="video-settings-subtitles"
        />
      )}
      <SettingOption
        icon="fa-solid fa-circle-play"
        title={t('speed_rate')}
        value={rate}
        label={t('accessibility.video_player.current_video_speed_rate', { time: rate })}
        onPress={() => setPage(SettingsInfo.SpeedRate)}
        testID="video-settings-rate"
      />
    </>
  );
}

interface SettingOptionProps {
  icon: IconName;
  title: string;
  value: string;
  label: string;
  onPress: () => void;
  testID: string;
}

const { medium, semiTransparentLight } = defaultColors.grey;

const SettingOption = ({ icon, title, value, label, onPress, testID }: SettingOptionProps) => (
  <TRTouchableOpacity
    hasNeighbours
    role="button"
    aria-label={label}
    onPress={onPress}
    style={styles.row}
    testID={testID}
  >
    <View style={styles.icon}>
      <TRIcon name={icon} size={21} />
    </View>
    <TRStyledText numberOfLines={1} style={styles.title}>
      {title}
    </TRStyledText>
    <TRStyledText color={medium}>{value}</TRStyledText>
    <Chevron size={16} />
  </TRTouchableOpacity>
);

const Back = ({ onPress }: { onPress: () => void }) => (
  <TRTouchableOpacity
    hasNeighbours
    role="button"
    aria-label={t('back')}
    onPress={onPress}
    style={[styles.row, styles.back]}
    testID="video-settings-back"
  >
    <TRIcon name="fa-solid fa-arrow-left" size={16} color={medium} style={isRTLMode() && styles.mirrored} />
    <TRStyledText type="sBold" color={medium}>
      {toCapitals(t('back'))}
    </TRStyledText>
  </TRTouchableOpacity>
);

const Choice = ({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) => (
  <TRTouchableOpacity
    hasNeighbours
    role="radio"
    aria-checked={isChosen}
    aria-label={text}
    onPress={onPress}
    style={styles.row}
    testID={`video-settings-${text}`}
  >
    <TRStyledText type={isChosen ? 'bold' : 'regular'}>{text}</TRStyledText>
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON, padding: Spacing.PADDING },
  icon: { width: Spacing.ICON_DEFAULT_WIDTH, alignItems: 'center' },
  title: { flex: 1 },
  back: { borderBottomWidth: 0.5, borderBottomColor: semiTransparentLight },
  mirrored: { transform: [{ scaleX: -1 }] },
});
