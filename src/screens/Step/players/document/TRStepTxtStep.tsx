import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { readFile } from '@/modules/media/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { fetchWithTimeout } from '@/platform/http';
import { Metrics } from '@/theme/Metrics';
import { decodeText } from '@/utils/decodeText';

interface TRStepTxtStepProps {
  content?: { url?: string };
  canComment?: boolean;
  isFullscreen?: boolean;
}

/** False when there is none to be had. */
async function readText(url: string): Promise<string | false> {
  if (url.startsWith(FILE_SYSTEM_PATH)) return readFile(url);
  return fetchWithTimeout(url).then(
    async (answer) => decodeText(await answer.arrayBuffer()),
    () => false,
  );
}

/** A plain text file. */
export function TRStepTxtStep({ content, canComment = true, isFullscreen = false }: TRStepTxtStepProps) {
  const [text, setText] = useState<string | false>();
  const url = content?.url;
  useEffect(() => {
    if (!url) return;
    let isWanted = true;
    readText(url).then((found) => {
      if (isWanted) setText(found);
    });
    return () => {
      isWanted = false;
    };
  }, [url]);

  if (!content) return null;
  return (
    <View style={styles.view}>
      <TRScrollView contentContainerStyle={[styles.text, canComment && !isFullscreen && styles.aboveButton]}>
        {text === undefined && <TRLoader />}
        {text === false && <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" />}
        {text && <TRStyledText testID="document-text">{text}</TRStyledText>}
      </TRScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  text: { flexGrow: 1, padding: Metrics.PAGE_PADDING },
  aboveButton: { paddingBottom: Metrics.PAGE_PADDING + Metrics.FAB_SIZE },
});
