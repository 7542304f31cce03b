import { StyleSheet, View } from 'react-native';
import { TRImage } from '@/components/media/TRImage/TRImage';
import folderPicture from '@/images/illu/learning/resource-library-folder.svg';
import { getFileIllustration } from '@/modules/resources/pictures';
import { defaultColors } from '@/theme/colors';

/** Of the drawing on a folder's disc, by the size of that. */
const FOLDER_SIZES = { 30: 20, 32: 22, 40: 25 };

interface ResourcePictureProps {
  type: string;
  /** A folder's own picture. */
  imageUrl?: string | null;
  size: keyof typeof FOLDER_SIZES;
}

/** Of a folder of the library, or of a kind of file. An unknown kind keeps the place free. */
export function ResourcePicture({ type, imageUrl, size }: ResourcePictureProps) {
  const box = { width: size, height: size, borderRadius: size / 2 };
  if (type !== 'folder') {
    const picture = getFileIllustration(type);
    return picture ? <TRImage source={picture} {...box} /> : <View style={box} />;
  }
  if (imageUrl) return <TRImage source={{ uri: imageUrl }} {...box} />;

  const drawing = FOLDER_SIZES[size];
  return (
    <View style={[styles.disc, box]}>
      <TRImage source={folderPicture} width={drawing} height={drawing} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: defaultColors.foundations.background },
});
