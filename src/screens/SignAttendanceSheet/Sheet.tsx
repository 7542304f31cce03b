import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import type { PendingSignature } from '@/modules/sessions/signatures/types';
import { useUnsavedWork } from '@/screens/Step/useLeaving';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TimeHelper } from '@/utils/TimeHelper';
import type { SignaturePad as Pad } from '@/webPages/signaturePad/types';
import { SignaturePad } from './SignaturePad';

interface SheetProps extends Pick<PendingSignature, 'sessionDate' | 'sessionPeriod'> {
  title: string;
  isLandscape: boolean;
  /** What is typed in the box. It outlives this sheet. */
  name: RefObject<string>;
  onSign: (picture: string) => void;
}

/** What is signed, and the box to sign in. Held sideways, the box has the larger part of the width. */
export function Sheet({ title, sessionDate, sessionPeriod, isLandscape, name, onSign }: SheetProps) {
  const pad = useRef<Pad>(null);
  const isAwaited = useRef(false);
  const [isDrawn, setDrawn] = useState(false);
  useUnsavedWork(isDrawn);

  const remove = () => {
    pad.current?.clear();
    setDrawn(false);
  };
  const validate = () => {
    isAwaited.current = true;
    pad.current?.read();
  };
  // The pad takes a moment. Whoever presses again meanwhile still signs once.
  const sign = (picture: string) => {
    if (!isAwaited.current) return;
    isAwaited.current = false;
    onSign(picture);
  };

  const heading = (
    <>
      <TRStyledText type="bold">{title}</TRStyledText>
      <TRStyledText type="subtitle">
        {`${TimeHelper.formatDate(sessionDate, t('date_day_format'))} (${sessionPeriod})`}
      </TRStyledText>
    </>
  );
  const box = (
    <View style={styles.box}>
      <SignaturePad ref={pad} name={name} onChange={setDrawn} onPicture={sign} />
    </View>
  );
  const buttonStyle = !isLandscape && styles.half;
  const buttons = (
    <View style={[styles.buttons, isLandscape && styles.stacked]}>
      <TRButton type="wire" text={t('remove')} disabled={!isDrawn} onPress={remove} style={buttonStyle} />
      <TRButton text={t('validate')} disabled={!isDrawn} onPress={validate} style={buttonStyle} />
    </View>
  );

  if (isLandscape) {
    return (
      <View style={[cardButtonStyles.card, styles.card, styles.columns]}>
        {/* First, although it stands at the end: the next key leads to the buttons. */}
        <View style={styles.drawing}>{box}</View>
        <View style={styles.facts}>
          <TRScrollView>{heading}</TRScrollView>
          {buttons}
        </View>
      </View>
    );
  }
  return (
    <View style={[cardButtonStyles.card, styles.card]}>
      <View>{heading}</View>
      <TRSeparator />
      <TRStyledText type="s">{t('sign_directly_in_the_box')}</TRStyledText>
      {box}
      <TRSeparator />
      {buttons}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, gap: Spacing.NORMAL_PADDING, padding: Metrics.CARD_PADDING },
  columns: { flexDirection: 'row-reverse' },
  facts: { flex: 1, gap: Metrics.GRIDx2 },
  drawing: { flex: 2 },
  box: {
    flex: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: defaultColors.grey.light,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  buttons: { flexDirection: 'row', gap: Metrics.GRIDx2 },
  stacked: { flexDirection: 'column' },
  half: { flex: 1 },
});
