import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { registerToTrainingWithOptions } from '@/modules/catalogTraining/actions';
import { registrationDataForDialogGenerator } from '@/modules/catalogTraining/selectors';
import type { RegistrationChoice, ShowDialog } from '@/modules/catalogTraining/types';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { getPages, isSettled } from './choice';
import { GroupChoice } from './GroupChoice';
import { PeriodChoice } from './PeriodChoice';
import { SessionsChoice } from './SessionsChoice';

interface RegistrationDialogProps {
  trainingId: number;
  setShow: ShowDialog;
}

/** Where the learner chooses what the course offers. It starts anew each time. */
export const RegistrationDialog = ({ show, ...props }: RegistrationDialogProps & { show: boolean }) =>
  show && <OpenDialog {...props} />;

function OpenDialog({ trainingId, setShow }: RegistrationDialogProps) {
  const dispatch = useDispatch();
  const [dataSelector] = useState(registrationDataForDialogGenerator);
  const data = useSelector((state: RootState) => dataSelector(state, { trainingId }));
  const isLoading = useLocalFlag(getTrainingFlagKey('REGISTER_WITH_OPTIONS_LOADING', trainingId));
  const [choice, setChoice] = useState<RegistrationChoice>({ physicalSessions: {} });
  const [pageIndex, setPageIndex] = useState(0);
  const scrollView = useRef<ScrollView>(null);

  const pages = getPages(data);
  const page = pages[pageIndex];
  if (!page) return null;

  const choose = (chosen: RegistrationChoice) => setChoice((before) => ({ ...before, ...chosen }));
  const turnTo = (index: number) => {
    setPageIndex(index);
    scrollView.current?.scrollTo({ y: 0, animated: false });
  };
  const close = () => setShow(false);
  const confirm = () => dispatch(registerToTrainingWithOptions(trainingId, choice, setShow));

  const hasGroups = page === 'groups';
  const isLast = pageIndex === pages.length - 1;
  const back =
    pageIndex > 0 ? { text: t('back'), onPress: () => turnTo(pageIndex - 1) } : { text: t('close'), onPress: close };
  const confirmText = hasGroups ? t('subscribe') : t('validate');

  return (
    <Dialog
      show
      title={t('subscribe')}
      textAlignCenter
      onRequestClose={close}
      dialogContentPadding={hasGroups ? 0 : undefined}
      scrollViewRef={scrollView}
      FooterComponent={
        <TRActionToolBar
          backText={toCapitals(back.text)}
          onBackPress={hasGroups ? null : back.onPress}
          isBackDisabled={isLoading && pageIndex > 0}
          buttonText={isLast ? confirmText : t('next')}
          onButtonPress={isLast ? confirm : () => turnTo(pageIndex + 1)}
          isDisabled={!isSettled(page, data, choice)}
          isLoading={isLast && isLoading}
          containerStyle={[styles.bar, hasGroups && styles.centred]}
        />
      }
      testID="registration-dialog"
    >
      {page === 'groups' && (
        <GroupChoice
          groups={data.sessionGroups}
          chosen={choice.sessionGroupId}
          isLocked={isLoading}
          onChoose={(sessionGroupId) => choose({ sessionGroupId })}
        />
      )}
      {page === 'periods' && (
        <PeriodChoice
          periods={data.trainingSessions}
          chosen={choice.trainingSession}
          isLocked={isLoading}
          onChoose={(trainingSession) => choose({ trainingSession })}
        />
      )}
      {page === 'sessions' && (
        <SessionsChoice
          modules={data.physicalSessions}
          chosen={choice.physicalSessions ?? {}}
          isLocked={isLoading}
          onChoose={(module, session) =>
            choose({ physicalSessions: { ...choice.physicalSessions, [module]: session } })
          }
        />
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({ bar: { margin: 0 }, centred: { justifyContent: 'center', gap: 0 } });
