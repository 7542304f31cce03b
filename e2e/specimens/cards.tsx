import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRCard } from '@/components/cards/TRCard/TRCard';
import { CARD_DOWNLOAD_TYPES } from '@/components/cards/TRCardDownload/layouts';
import { TRCardDownload } from '@/components/cards/TRCardDownload/TRCardDownload';
import { TRCardHorizontalList } from '@/components/cards/TRCardHorizontalList/TRCardHorizontalList';
import { TRCardImage } from '@/components/cards/TRCardImage/TRCardImage';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { type CardTrainingType, CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { TrainingCardRecord } from '@/components/courses/TRCardTraining/types';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { CardSessionTypes } from '@/components/sessions/TRClassroomSessionCard/layouts';
import { TRClassroomSessionCard } from '@/components/sessions/TRClassroomSessionCard/TRClassroomSessionCard';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

const fromPlatform = (name: string) => `${location.origin}/pictures/acme/${name}.png`;
const PORTRAIT = fromPlatform('portrait');

const COURSES: TrainingCardRecord[] = [
  {
    id: 1,
    title: 'Safety at work',
    image: fromPlatform('course-safety'),
    type: 'E-learning',
    educationalTime: '1h30',
    progress: 30,
    score: 75,
    isRecommended: true,
    isFavorite: true,
  },
  {
    id: 2,
    title:
      'How to lead a conversation with colleagues whom you have never met, in a language that neither of you speaks at home, about something that both of you would rather have left for next week, or for the week after it',
    image: fromPlatform('course-talk'),
    type: 'Classroom and remote sessions',
    educationalTime: '45min',
    progress: 100,
    isFavorite: true,
  },
  {
    id: 3,
    title: 'First aid',
    type: 'Classroom',
    educationalTime: '-',
    score: 0,
    isRecommended: true,
    disabled: true,
  },
  {
    id: 4,
    title: 'New in the team: your first hundred days',
    image: fromPlatform('course-team'),
    type: 'Learning path',
    trainings: [1, 2, 3],
    educationalTime: '3h',
    progress: 0,
    score: 0,
  },
  { id: 5, title: 'Tools', image: fromPlatform('missing'), type: 'E-learning' },
];

const UNTOUCHED: TrainingCardRecord = { id: 6, title: 'Untouched', progress: 0, score: 0, educationalTime: '-' };

const isTablet = device.isTablet();

/** Those of horizontal lists have a width of their own. */
const STANDARD = /horizontal|dashboard(?!-boost)/;

/** As the catalogue's list has them, from one edge of the screen to the other. */
function Columns({ cardType }: { cardType: CardTrainingType }) {
  const isLandscape = useIsLandscape();
  const numColumns = 1 + Number(isTablet) + Number(isLandscape);
  const rows = Array.from({ length: Math.ceil(COURSES.length / numColumns) }, (_, row) => row * numColumns);
  return (
    <View style={styles.list}>
      {rows.map((first) => (
        <View key={first} style={styles.row}>
          {COURSES.slice(first, first + numColumns).map((training, column) => (
            <View
              key={training.id}
              style={getCardTrainingStyleForMainLists(first + column, COURSES.length, isLandscape, numColumns, true)}
            >
              <TRCardTraining training={training} cardType={cardType} flexWidth testID={`${cardType}-${training.id}`} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const Layout = ({ cardType }: { cardType: CardTrainingType }) => (
  <>
    <TRCardTraining training={COURSES[0]} cardType={cardType} standardWidth={STANDARD.test(cardType)} />
    <Columns cardType={cardType} />
  </>
);

function Presses() {
  const [presses, setPresses] = useState<string[]>([]);
  const note = (press: string) => () => setPresses([...presses, press]);
  const show = (name: string, training: TrainingCardRecord, cardType: CardTrainingType) => (
    <TRCardTraining
      training={training}
      cardType={cardType}
      onPress={note(name)}
      onLongPress={note(`${name}, long`)}
      testID={name}
    />
  );
  const { CARD_TRAINING_MY_TRAININGS, CARD_TRAINING_CATALOG } = CardTrainingTypes;
  return (
    <>
      {show('untouched', UNTOUCHED, CARD_TRAINING_MY_TRAININGS)}
      {show('locked', { ...UNTOUCHED, disabled: true }, CARD_TRAINING_MY_TRAININGS)}
      {show('favorite', { ...UNTOUCHED, isFavorite: true }, CARD_TRAINING_CATALOG)}
      {show('locked-favorite', { ...UNTOUCHED, isFavorite: true, disabled: true }, CARD_TRAINING_CATALOG)}
      <TRStyledText role="status">{`Pressed: ${presses.join('; ')}`}</TRStyledText>
    </>
  );
}

const Wrap = ({ children }: { children: ReactNode }) => <View style={styles.wrap}>{children}</View>;

const GROUPS = ['Sales', 'Northern region, early shift', 'Newcomers', 'Chess', 'First aiders', 'Drivers'].map(
  (name, index) => ({ name, imgUrl: index % 2 ? '' : PORTRAIT }),
);

const DAY = { sessionStartDate: '2027-02-01 09:00:00', sessionEndDate: '2027-02-01 17:30:00' };
const SESSIONS = [
  { ...DAY, moduleTitle: 'Theory', trainingTitle: 'Forklift licence', sessionPlace: 'Porto', image: PORTRAIT },
  { ...DAY, moduleTitle: 'Questions', trainingTitle: 'Forklift licence', sessionMeetingType: 'customurl' },
  { ...DAY, moduleTitle: COURSES[1]?.title ?? '', trainingTitle: COURSES[1]?.title ?? '' },
];

const group: StoryGroup = {
  name: 'Cards',
  variants: [
    { name: 'presses', render: Presses },
    {
      name: 'avatars',
      render: () => (
        <Wrap>
          <TRAvatar imageUrl={PORTRAIT} firstName="Ana" />
          {[40, 50, 75, 90, 100].map((width) => (
            <TRAvatar key={width} width={width} firstName="ana" lastName="öz" />
          ))}
          <TRAvatar firstName="😀 Ana" />
          <TRAvatar width={40} />
          <View style={styles.dark}>
            <TRAvatar firstName="Ana" removeBackgroundColor />
          </View>
        </Wrap>
      ),
    },
    {
      name: 'cards with a title',
      render: () => (
        <>
          <TRCard title="GROUPS">
            <TRCardHorizontalList items={GROUPS} />
          </TRCard>
          <TRCard title="CERTIFICATES THAT ARE STILL IN FORCE TODAY" onPress={() => undefined}>
            <TRStyledText>The whole block can be pressed.</TRStyledText>
          </TRCard>
        </>
      ),
    },
    {
      name: 'cards with a picture',
      render: () => (
        <>
          <TRCardImage
            title="My courses"
            subtitle="Go on where you left off"
            image={fromPlatform('course-workshop')}
            bannerTitle="NEW"
          />
          <TRCardImage
            title="Boost your knowledge"
            subtitle="Review your finished quizzes to refresh your memory"
            image={fromPlatform('course-team')}
            buttonTitle="Start"
            testID="with-button"
          />
        </>
      ),
    },
    {
      name: 'progress',
      render: () =>
        [0, 33.33, 50, 66.66, 100].map((progress) => (
          <TRProgressBar key={progress} progress={progress} height={12} rounded displaySeparators />
        )),
    },
    ...Object.values(CardTrainingTypes).map((cardType) => ({
      name: cardType,
      render: () => <Layout cardType={cardType} />,
    })),
    ...Object.values(CARD_DOWNLOAD_TYPES).map((cardType) => ({
      name: cardType,
      render: () => (
        <Wrap>
          {COURSES.slice(0, 2).map(({ id, title, image }) => (
            <TRCardDownload key={id} title={title} imageUri={image} value={id} cardType={cardType} standardWidth />
          ))}
        </Wrap>
      ),
    })),
    ...Object.values(CardSessionTypes).map((cardType) => ({
      name: cardType,
      render: () => (
        <Wrap>
          {SESSIONS.map((session) => (
            <TRClassroomSessionCard key={session.moduleTitle} session={session} cardType={cardType} standardWidth />
          ))}
        </Wrap>
      ),
    })),
  ],
};

export default group;

const styles = StyleSheet.create({
  // The page has a padding.
  list: { gap: 8, marginHorizontal: -16 },
  row: { flexDirection: 'row' },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  dark: { backgroundColor: defaultColors.black },
});
