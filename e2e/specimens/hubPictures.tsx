/*
 * Draws the illustrations of one table in three settings: at their width in the app, enlarged to a
 * shared width, and on black with no size given. The variants all map over that table, so a new
 * row appears in each of them, and its numbers must be the app width, the canvas width and the
 * canvas height, in that order.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { CookieIllustration } from '@/illustrations/CookieIllustration';
import { LegalDocumentsIcon } from '@/illustrations/LegalDocumentsIcon';
import { MyLearningBoostIllustration } from '@/illustrations/MyLearningBoostIllustration';
import { MyLearningDownloadsIllustration } from '@/illustrations/MyLearningDownloadsIllustration';
import { MyLearningPathsIllustration } from '@/illustrations/MyLearningPathsIllustration';
import { MyLearningTrainingsIllustration } from '@/illustrations/MyLearningTrainingsIllustration';
import { ObjectivesCardIcon } from '@/illustrations/ObjectivesCardIcon';
import type { PictureProps } from '@/illustrations/Picture';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

/** With the width that each is drawn at on a phone, and its canvas. */
const PICTURES: [ComponentType<PictureProps>, number, number, number][] = [
  [MyLearningTrainingsIllustration, 86, 87, 96],
  [MyLearningPathsIllustration, 150, 152, 99],
  [MyLearningBoostIllustration, 140, 133, 112],
  [MyLearningDownloadsIllustration, 105, 95, 96],
  [LegalDocumentsIcon, 48, 44, 44],
  [ObjectivesCardIcon, 48, 44, 44],
  [CookieIllustration, 65, 59, 57],
];

const LARGE = 343;

const group: StoryGroup = {
  name: 'Pictures of the learning area and the profile',
  variants: [
    {
      name: 'as in the app',
      // Only the width is passed, so the height is left to the illustration.
      render: () => (
        <View style={styles.row}>
          {PICTURES.map(([Picture, width]) => (
            <Picture key={Picture.name} width={width} />
          ))}
        </View>
      ),
    },
    {
      name: 'large',
      // The gap in the destructuring skips the app width. The height keeps the ratio of the
      // canvas: 87 by 96 gives 343 * 96 / 87, about 378. The component's name serves as key and
      // testID, so the names must stay distinct.
      render: () =>
        PICTURES.map(([Picture, , width, height]) => (
          <Picture key={Picture.name} width={LARGE} height={(LARGE * height) / width} testID={Picture.name} />
        )),
    },
    {
      name: 'on a dark ground',
      render: () => (
        <View style={[styles.row, styles.dark]}>
          {PICTURES.map(([Picture]) => (
            <Picture key={Picture.name} />
          ))}
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  dark: { padding: 12, backgroundColor: defaultColors.black },
});
