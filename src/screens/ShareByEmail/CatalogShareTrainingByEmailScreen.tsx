import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRFormInputWithAutoComplete } from '@/components/fields/TRFormInputWithAutoComplete/TRFormInputWithAutoComplete';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { fetchUsersAvailableToShareTraining, shareTrainingByEmail } from '@/modules/catalog/actions';
import type { RecipientAnswer } from '@/modules/catalog/answers';
import { catalogTrainingHeadingSelector } from '@/modules/catalog/selectors';
import type { CatalogTrainingRecord } from '@/modules/catalog/types';
import { useIsConnected } from '@/modules/connection/selectors';
import { dropDraft } from '@/modules/drafts/actions';
import type { Drafts } from '@/modules/drafts/types';
import { useDraft } from '@/modules/drafts/useDraft';
import { useCurrentUser } from '@/modules/profile/selectors';
import { SharedCourse } from '@/screens/ShareOnCommunity/SharedCourse';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { findRecipients, getDefaultMessage, getDefaultSubject } from './mail';

interface ScreenProps {
  route: { key: string; params: RouteParams['CatalogShareTrainingByEmail'] };
}

/** Those whom the learner can write to. */
function useRecipients() {
  const dispatch = useDispatch();
  const [answer, setAnswer] = useState<{ hasFailed: boolean; users: RecipientAnswer[] }>();
  const fetch = useEffectEvent(() =>
    dispatch(fetchUsersAvailableToShareTraining((isSuccess, users) => setAnswer({ hasFailed: !isSuccess, users }))),
  );
  const isMissing = !answer;
  useEffect(() => {
    if (isMissing) fetch();
  }, [isMissing]);
  return { ...answer, retry: () => setAnswer(undefined) };
}

type Mail = Drafts[`mail ${number}`];

const getLabel = ({ label }: RecipientAnswer) => label;
const getValue = ({ value }: RecipientAnswer) => value;

/** Sends a mail, and closes its page when that has been accepted. */
function useSending(page: string) {
  const dispatch = useDispatch();
  const [state, setState] = useState<'open' | 'sending' | 'sent'>('open');
  const isInFront = useIsFocused();
  useEffect(() => {
    if (state === 'sent' && isInFront) NavigationService.leaveRoute(page);
  }, [state, isInFront, page]);

  const send = (trainingId: number, mail: Mail) => {
    setState('sending');
    const callback = (isSuccess: boolean) => {
      setState(isSuccess ? 'sent' : 'open');
      if (isSuccess) dispatch(dropDraft(`mail ${trainingId}`, mail));
    };
    dispatch(shareTrainingByEmail({ ...mail, recipients: mail.recipients.map(getValue), trainingId, callback }));
  };
  return { isSending: state !== 'open', send };
}

interface FormProps {
  page: string;
  course: CatalogTrainingRecord;
  users: RecipientAnswer[];
  subject: string;
  content: string;
}

function MailForm({ page, course, users, ...texts }: FormProps) {
  const [mail, setMail] = useDraft(`mail ${course.id}`, { recipients: [], ...texts });
  const { recipients, subject, content } = mail;
  const { isSending, send } = useSending(page);
  const isConnected = useIsConnected();

  return (
    <>
      <TRKeyboardAvoidingScrollView
        scrollViewProps={{ keyboardShouldPersistTaps: 'never', testID: `${TEST_ID}_scroll_view` }}
        style={styles.content}
      >
        <SharedCourse course={course} />
        <TRFormInputWithAutoComplete
          label={t('recipients')}
          placeholder={t('search')}
          tags={recipients}
          onChangeTags={(tags) => setMail({ ...mail, recipients: tags })}
          filterSuggestions={(text) => findRecipients(users, text, recipients)}
          labelExtractor={getLabel}
          keyExtractor={getValue}
          testID={`${TEST_ID}_input_recipients`}
        />
        <View>
          <TRFormInput
            label={t('subject')}
            value={subject}
            onChangeText={(text) => setMail({ ...mail, subject: text })}
            testID={`${TEST_ID}_input_subject`}
          />
        </View>
        <View>
          <TRFormTextarea
            label={`${t('message')} (${t('optional')})`}
            placeholder={t('type_something')}
            value={content}
            onChangeText={(text) => setMail({ ...mail, content: text })}
            style={styles.message}
            testID={`${TEST_ID}_input_message`}
          />
        </View>
      </TRKeyboardAvoidingScrollView>
      <View style={[styles.bar, isConnected && styles.aboveEdge]}>
        <TRTouchableOpacity
          aria-label={t('cancel')}
          onPress={NavigationService.goBack}
          role="button"
          testID={`${TEST_ID}_button_cancel`}
        >
          <TRStyledText type="bold" color={defaultColors.grey.medium} useDefaultLineHeight>
            {toCapitals(t('cancel'))}
          </TRStyledText>
        </TRTouchableOpacity>
        <TRButton
          text={`${t('send')} (${recipients.length})`}
          onPress={() => send(course.id, mail)}
          disabled={recipients.length === 0 || !isConnected}
          isLoading={isSending}
          testID={`${TEST_ID}_button_send`}
        />
      </View>
    </>
  );
}

/** The learner tells colleagues about a course. */
export function CatalogShareTrainingByEmailScreen({ route: { key, params } }: ScreenProps) {
  const course = useSelector((state: RootState) => catalogTrainingHeadingSelector(state, params.trainingId));
  const { displayName = '' } = useCurrentUser();
  const { users, hasFailed, retry } = useRecipients();

  if (!users) return <TRLoader />;
  if (hasFailed) return <FirstLoadFailure iconName="fa-solid fa-messages" onRetry={retry} />;
  return (
    <View style={styles.page} testID={`${TEST_ID}_container`}>
      {course && (
        <MailForm
          page={key}
          course={course}
          users={users}
          subject={getDefaultSubject(displayName)}
          content={getDefaultMessage(displayName, course.title)}
        />
      )}
    </View>
  );
}

const TEST_ID = 'catalog_share_training_by_email';

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  content: { gap: Metrics.GRIDx5, padding: Metrics.PAGE_PADDING },
  message: { height: 1.1 * Metrics.TEXT_AREA_HEIGHT },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Metrics.PAGE_PADDING,
    paddingVertical: Metrics.GRIDx2,
    borderTopWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
  },
  aboveEdge: { marginBottom: DeviceInsets.getBottomSpace() },
});
