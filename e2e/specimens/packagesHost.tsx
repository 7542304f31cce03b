/*
 * Packs a small web package into a zip in memory, hands it over as a picked file, unpacks it into
 * a folder and serves that folder to a web view. The package is a player page that frames a second
 * page, which tries to reach the app around it and posts the outcome of each attempt to the
 * player. Messages from the served address end up in the log below the view. "Unpack" has to be
 * pressed before "Serve", since it fills the folder.
 */
import { ZipWriter } from '@zip.js/zip.js/lib/zip-core-writer.js';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { archive } from '@/platform/archive';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { staticServer } from '@/platform/staticServer';
import { isFrom } from '@/platform/webview/addresses';
import { bridge } from '@/platform/webview/bridge';
import type { StoryGroup } from '@/playground/types';

const FOLDER = `${FILE_SYSTEM_PATH}specimens`;

/**
 * The text of bridge is put in parentheses and called at once, so it has to be an expression that
 * can stand alone in the page. Its script comes before the frame and has therefore run when the
 * inner page posts to its parent. The frame's path has to match a name in the archive.
 */
const PLAYER = `<!DOCTYPE html><html lang="en"><meta charset="utf-8"><title>Player</title>
<script>(${bridge})('', true)</script>
<iframe title="Package" src="7/Größe 2.html" style="width: 100%; height: 90vh; border: none"></iframe></html>`;

/** Tries what a package could try, and tells how far it came. */
const PAGE = `<!DOCTYPE html><html lang="en"><meta charset="utf-8"><title>Signals</title><h1>Größe</h1>
<video src="film.mp4" width="200" muted></video>
<script>
  const app = parent.parent;
  const attempts = {
    'the session': () => app.localStorage.length,
    'the files': () => app.navigator.storage,
    'the address of the app': () => app.location.href + app.document.URL,
    'storage of its own': () => localStorage.length >= 0,
    'the old way to draw': () => document.compatMode !== 'CSS1Compat',
  };
  for (const [name, attempt] of Object.entries(attempts)) {
    let result;
    try {
      result = attempt();
    } catch (error) {
      result = error.name;
    }
    parent.ReactNativeWebView.postMessage(name + ': ' + result);
  }
</script></html>`;

async function pack(): Promise<string> {
  const film = await globalThis.fetch('/demo/film.mp4');
  const content = {
    'index.html': new Blob([PLAYER]),
    '7/Größe 2.html': new Blob([PAGE]),
    '7/film.mp4': await film.blob(),
  };
  const { readable, writable } = new TransformStream();
  // Reading starts before anything is written. Without a reader the stream would hold the writer
  // back, and the first add could wait forever.
  const packed = new Response(readable).blob();
  const writer = new ZipWriter(writable, { useWebWorkers: false });
  for (const [name, file] of Object.entries(content)) await writer.add(name, file.stream());
  // The blob is complete only when the stream ends, so closing has to come before the wait for it.
  await writer.close();
  return addPickedFile(new File([await packed], 'package.zip'));
}

async function unpack(): Promise<void> {
  // Files of a former run must not mix with those of the new archive.
  await files.remove(FOLDER);
  await archive.unpack(await pack(), FOLDER);
  await staticServer.prepare();
}

/** An archive on the device, served from there as a package is. */
function Served() {
  // Set by "Serve" and not cleared by "Stop", so the web view stays mounted after that.
  const [address, setAddress] = useState('');
  const [result, setResult] = useState('');
  const [heard, setHeard] = useState<string[]>([]);

  // Returns a press handler. The old result is cleared first, so a "done" from the press before
  // can't be taken for this one. A failure is shown as text in the same place.
  const run = (work: () => Promise<unknown>) => () => {
    setResult('');
    work().then(
      () => setResult('done'),
      (error) => setResult(String(error)),
    );
  };
  return (
    <>
      <TRButton text="Unpack" onPress={run(unpack)} />
      <TRButton text="Serve" onPress={run(() => staticServer.start(FOLDER).then(setAddress))} />
      <TRButton text="Stop" onPress={run(staticServer.stop)} />
      <TRStyledText role="status">{result}</TRStyledText>
      {address !== '' && (
        <View style={styles.page}>
          <TRWebView
            testID="package"
            source={{ uri: `${address}/` }}
            onMessage={({ nativeEvent: { url, data } }) => {
              // Messages from other addresses are dropped. The inner page posts several in one
              // loop, so each is added to the latest list and not to the one of the last render.
              if (isFrom(url, address)) setHeard((texts) => [...texts, data]);
            }}
          />
        </View>
      )}
      <TRStyledText type="s" role="log">
        {heard.join('\n')}
      </TRStyledText>
    </>
  );
}

const group: StoryGroup = { name: 'Packages', variants: [{ name: 'on the device', render: Served }] };

export default group;

const styles = StyleSheet.create({ page: { height: 400 } });
