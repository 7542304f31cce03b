/*
 * Shows the picture components in the situations they have to cope with: fixed boxes, ratios,
 * loaders, placeholders, failed loads, backgrounds and overlays. The addresses are derived from
 * the origin of the page, apart from one picture that is bundled. Most variants are plain renders,
 * while two keep state: one counts presses, the other exchanges the address of a mounted picture.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRImageBackground } from '@/components/media/TRImageBackground/TRImageBackground';
import { TRImageOverlay } from '@/components/media/TRImageOverlay/TRImageOverlay';
import bot from '@/images/illu/bot.png';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

/**
 * "portrait" becomes /pictures/acme/portrait.png on the origin of the page, so the same host has
 * to serve the pictures.
 */
const fromPlatform = (name: string) => ({ uri: `${location.origin}/pictures/acme/${name}.png` });

/**
 * Made once, so that a new render passes the same source object and not an equal copy.
 */
const WORKSHOP = fromPlatform('course-workshop');
const PORTRAIT = fromPlatform('portrait');
const SAFETY = fromPlatform('course-safety');
const MISSING = fromPlatform('missing');

const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

function Pressable() {
  // The count is written below the picture, which makes it visible that a press on the picture
  // arrived.
  const [presses, setPresses] = useState(0);
  return (
    <>
      <TRImage
        source={WORKSHOP}
        ratio={1.5}
        borderRadius={12}
        shouldDisplayLoader
        onPress={() => setPresses(presses + 1)}
        aria-label="A workshop"
        testID="with-loader"
      />
      <TRStyledText role="status">{`Presses: ${presses}`}</TRStyledText>
    </>
  );
}

function Replaced() {
  // Begins with the missing picture. The button changes only the source, so the same mounted
  // component has to get from its failed load to the new picture.
  const [source, setSource] = useState(MISSING);
  return (
    <Row>
      <TRImage
        source={source}
        width={120}
        height={80}
        shouldDisplayPlaceholderOnError
        aria-label="A course"
        testID="replaced"
      />
      <TRButton text="Another address" onPress={() => setSource(fromPlatform('course-talk'))} />
    </Row>
  );
}

const group: StoryGroup = {
  name: 'Pictures',
  variants: [
    {
      name: 'boxes',
      // The second picture asks for a ratio of 1 at a width of 120, while its real size is given
      // as 1200 by 800, a ratio of 1.5. Box and picture thus differ in shape. The third has the
      // same conflict in a box of 80 by 80, with "contain" and a border that shows the edge of the
      // box.
      render: () => (
        <Row>
          <TRImage source={PORTRAIT} width={80} height={80} rounded aria-label="A colleague" testID="circle" />
          <TRImage source={WORKSHOP} width={120} realWidth={1200} realHeight={800} ratio={1} borderRadius={8} />
          <TRImage source={WORKSHOP} width={80} height={80} resizeMode="contain" style={styles.framed} />
          <TRImage source={bot} width={40} height={30} aria-label="The guide" testID="packaged" />
        </Row>
      ),
    },
    {
      name: 'without an address',
      // The second picture has a bundled source and the name of an icon at the same time, and
      // doesn't ask for a placeholder on error.
      render: () => (
        <Row>
          <TRImage
            source={{ uri: '' }}
            placeholderIconName="fa-solid fa-user"
            width={40}
            height={40}
            rounded
            testID="without-address"
          />
          <TRImage source={bot} placeholderIconName="fa-solid fa-image" width={80} ratio={1.5} testID="only-icon" />
        </Row>
      ),
    },
    { name: 'with a loader', render: Pressable },
    {
      name: 'adjusted',
      // Neither picture gets a width, height or ratio here. The two differ only in the limit of
      // 150 for the second.
      render: () => (
        <>
          <TRImage source={WORKSHOP} shouldDisplayLoader shouldAdjustImages testID="adjusted" />
          <TRImage source={WORKSHOP} shouldDisplayLoader shouldAdjustImages mediaMaxWidth={150} testID="limited" />
        </>
      ),
    },
    {
      name: 'missing',
      // The ratio gives the box a shape although no picture arrives that could tell its size.
      // Placeholder and second try are both asked for.
      render: () => (
        <TRImage
          source={MISSING}
          ratio={1.5}
          shouldDisplayPlaceholderOnError
          shouldDisplayTryAgain
          placeholderIconName="fa-solid fa-image"
          placeholderIconSize={60}
          testID="missing"
        />
      ),
    },
    {
      name: 'missing and adjusted',
      // Only the height is given. The rest would have to come from the picture, which doesn't
      // load, so loader, adjusting and placeholder meet in one case.
      render: () => (
        <TRImage
          source={MISSING}
          height={120}
          shouldDisplayLoader
          shouldAdjustImages
          shouldDisplayPlaceholderOnError
          testID="missing-adjusted"
        />
      ),
    },
    {
      name: 'with a second chance',
      // Asks for the same help on error as the missing picture, but with another address. Nothing
      // in this variant makes the first load fail, so that has to be brought about from outside.
      render: () => (
        <TRImage
          source={SAFETY}
          ratio={1.5}
          shouldDisplayPlaceholderOnError
          shouldDisplayTryAgain
          aria-label="Safety at work"
          testID="second-chance"
        />
      ),
    },
    { name: 'replaced', render: Replaced },
    {
      name: 'behind other things',
      // The first overlay gets no props and shows the defaults. The second has its own source,
      // alpha, corners and blur. Each stands in a card of fixed size, 165 by 110, which gives both
      // the same room.
      render: () => (
        <>
          <TRImageBackground source={WORKSHOP} height={160} borderRadius={12} style={styles.background}>
            <TRStyledText type="title2">Welcome</TRStyledText>
          </TRImageBackground>
          <Row>
            <View style={styles.card}>
              <TRImageOverlay />
            </View>
            <View style={styles.card}>
              <TRImageOverlay source={PORTRAIT} overlayAlpha={0.4} containerStyle={styles.rounded} blurRadius={4} />
            </View>
          </Row>
        </>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  framed: { borderWidth: 2, borderColor: defaultColors.default.blue.secondary900 },
  background: { alignItems: 'center', justifyContent: 'flex-end', padding: 12 },
  card: { width: 165, height: 110 },
  rounded: { borderRadius: 8 },
});
