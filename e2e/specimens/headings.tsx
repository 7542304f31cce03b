/*
 * Collects headings, dividers and icon figures into one story group, with each variant rendering a
 * component or two under several sets of props. The variants hold no state: a render function
 * returns a fixed tree, so a change in the picture comes from the components or the theme. One
 * overlong title is shared by the headings, to show what they do with text that cannot fit.
 */
import { StyleSheet, View } from 'react-native';
import { TRDivider } from '@/components/basics/TRDivider/TRDivider';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRIconInfo } from '@/components/cards/TRIconInfo/TRIconInfo';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import { TRItemHeading3 } from '@/components/cards/TRItemHeading3/TRItemHeading3';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import school from '@/images/illu/school.png';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

/**
 * Built from the origin of the page, so it follows whatever host and port serve the specimens. It
 * is read while the module loads, so location must exist by then.
 */
const PICTURE = `${location.origin}/pictures/acme/course-safety.png`;
const LONG_TITLE =
  'A title that is far too long for any heading: it goes on and on, and whoever reads it will have forgotten how it began';

const group: StoryGroup = {
  name: 'Headings',
  variants: [
    {
      name: 'pages',
      render: () => (
        <>
          <TRHeading image={school} title="Let's go, Ana!" subtitle="You are about to start a quiz" testID="quiz" />
          <TRHeading title="Only a title" />
          <TRHeading subtitle="Only a subtitle" />
        </>
      ),
    },
    {
      name: 'items',
      // The long title appears both with the default number of lines and with titleNumberOfLines
      // 0, so the two can be compared. subtitleByParams brings its own leading space, which keeps
      // it apart from the subtitle if the two are joined.
      render: () => (
        <>
          <TRItemHeading imageSource={{ uri: PICTURE }} title="Safety at work" subtitle="E-learning" testID="item" />
          <TRItemHeading imageSource={{ uri: '' }} title={LONG_TITLE} subtitle={LONG_TITLE} />
          <TRItemHeading title={LONG_TITLE} subtitle="Without a picture" titleNumberOfLines={0} />
          <TRItemHeading
            imageSource={{ uri: PICTURE, imageSize: 32 }}
            title="Ana Öz"
            subtitle="Message in"
            subtitleByParams=" Safety first"
            isThreadHeader
          />
        </>
      ),
    },
    {
      name: 'items with a way back',
      // Here imageSource is the address itself, whereas TRItemHeading above takes an object with a
      // uri.
      render: () => (
        <>
          <TRItemHeading3 imageSource={PICTURE} title="Safety at work" subtitle="3 steps available offline" />
          <TRItemHeading3 title={LONG_TITLE} />
          <TRItemHeading3 title="Without a picture" placeholderIconName="" />
        </>
      ),
    },
    {
      name: 'dividers',
      // The two dividers with a lineWidth of 40 differ in maxWidth alone, so a difference between
      // them comes from that prop.
      render: () => (
        <>
          <TRDivider />
          <TRDivider text="or" />
          <TRDivider text="or" lineWidth={40} style={styles.centred} />
          <TRDivider text="or" lineWidth={40} maxWidth style={styles.centred} />
          <TRSeparator />
          <TRSeparator height={1} color={defaultColors.foundations.outlineCards} />
        </>
      ),
    },
    {
      name: 'figures',
      render: () => (
        <View style={styles.figures}>
          <TRIconInfo iconName="fa-solid fa-user" text="12 registered" />
          <TRIconInfo iconName="fa-solid fa-clock-five" text="1h30" />
          <TRIconInfo iconName="fa-solid fa-star" text="5 comments" />
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  figures: { flexDirection: 'row', justifyContent: 'space-around' },
});
