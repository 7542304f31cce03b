import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/TRButton/TRButton';
import { TRStyledText } from '@/components/TRStyledText/TRStyledText';
import { TRWebView } from '@/components/TRWebView/TRWebView';
import type { WebSource, WebViewHandle, WebViewProps } from '@/platform/webview/types';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

interface ViewerProps extends Pick<WebViewProps, 'injectedJavaScript' | 'javaScriptEnabled'> {
  name: string;
  /** Written anew at each draw, as screens do it. */
  getSource: () => WebSource;
}

/** A web view with all that its owner can do, and what its owner has heard. */
function Viewer({ name, getSource, ...props }: ViewerProps) {
  const view = useRef<WebViewHandle>(null);
  const [draws, setDraws] = useState(1);
  const [isStrict, setStrict] = useState(false);
  const [heard, setHeard] = useState<string[]>([]);
  const hear = (text: string) => setHeard((texts) => [...texts, text]);

  const controls = {
    'Draw again': () => setDraws(draws + 1),
    'Change the title': () => view.current?.injectJavaScript('document.title = "Changed by the app"'),
    [isStrict ? 'Allow links' : 'Refuse links']: () => setStrict(!isStrict),
    Reload: () => view.current?.reload(),
    Back: () => view.current?.goBack(),
  };
  return (
    <View style={styles.viewer} role="group" aria-label={name}>
      <View style={styles.row}>
        {Object.entries(controls).map(([text, press]) => (
          <TRButton key={text} text={text} onPress={press} />
        ))}
      </View>
      <TRStyledText type="s">{`Draws: ${draws}`}</TRStyledText>
      <View style={styles.page}>
        <TRWebView
          ref={view}
          {...props}
          aria-label={name}
          source={getSource()}
          onLoad={({ nativeEvent }) => hear(`loaded: ${nativeEvent.title}, ${nativeEvent.url}`)}
          onMessage={({ nativeEvent }) => hear(nativeEvent.data)}
          onShouldStartLoadWithRequest={({ url }) => {
            if (isStrict) hear(`refused: ${url}`);
            return !isStrict;
          }}
        />
      </View>
      <View style={styles.heard}>
        <TRStyledText type="s" testID={`${name}-heard`}>
          {heard.join('\n')}
        </TRStyledText>
      </View>
    </View>
  );
}

/** Opens and closes what it shows. */
function Opener({ isFirst = false, ...props }: ViewerProps & { isFirst?: boolean }) {
  const [isOpen, setOpen] = useState(isFirst);
  return (
    <View style={styles.viewer}>
      <TRButton text={`${isOpen ? 'Close' : 'Open'} the ${props.name}`} onPress={() => setOpen(!isOpen)} />
      {isOpen && <Viewer {...props} />}
    </View>
  );
}

const inCompany = (path: string) => location.origin.replace('//', '//acme.') + path;

const headers = { Device: 'x', 'X-Extra': '1' };

const TEXT = `
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <style>body { margin: 16px; font: 16px/1.5 system-ui } img { max-width: 100% }</style>
  <h1>First aid</h1>
  <p><a href="#last">To the last line</a>, <a href="/demo/headers">a page of the company</a>,
    <a href="/demo/headers?page=2" target="_blank">a new window</a></p>
  <img src="/pictures/acme/course-first-aid.png" alt="A first-aid kit">
  <p style="height: 100vh">Call for help, then stay with the person.</p>
  <p id="last">The last line</p>`;

/** Tries what a text from outside could try, and tells how far it came. */
const CURIOUS = `<h1>Anything to find?</h1><script>
  const attempts = {
    'the session': () => parent.localStorage.length,
    'the address of the app': () => {
      document.querySelector('base').remove();
      return document.baseURI.includes('specimens') || 'hidden';
    },
    'the place of the app': () => {
      top.location = 'about:blank';
    },
    'storage of its own': () => {
      localStorage.setItem('a', 1);
      document.cookie = 'b=2; path=/';
      return localStorage.getItem('a') + document.cookie;
    },
  };
  for (const [name, attempt] of Object.entries(attempts)) {
    let result;
    try {
      result = attempt();
    } catch (error) {
      result = error.name;
    }
    ReactNativeWebView.postMessage(name + ': ' + result);
  }

  // In the place of the script that the app has put into the page.
  addEventListener('load', () => setTimeout(() => {
    const [, key] = document.scripts[0].text.match(/"([0-9-]+)"/);
    const { port1, port2 } = new MessageChannel();
    parent.postMessage(key, '*', [port2]);
    const elsewhere = '${inCompany('/demo/headers')}';
    for (const type of ['load', 'link', 'window']) port1.postMessage({ type, url: elsewhere, title: 'A false name' });
    port1.postMessage({ type: 'message', data: 'that is all' });
  }, 200));
</script>`;

const group: StoryGroup = {
  name: 'Web pages',
  variants: [
    {
      name: 'a page of the platform',
      render: () => <Opener name="page" isFirst getSource={() => ({ uri: inCompany('/demo/headers'), headers })} />,
    },
    {
      name: 'others',
      render: () => (
        <>
          <Opener name="text" getSource={() => ({ html: TEXT, baseUrl: inCompany('/') })} />
          <Opener
            name="text without scripts"
            getSource={() => ({ html: TEXT, baseUrl: inCompany('/') })}
            javaScriptEnabled={false}
          />
          <Opener name="curious text" getSource={() => ({ html: CURIOUS })} />
          <Opener name="page of the app's own host" getSource={() => ({ uri: `${location.origin}/demo/headers` })} />
          <Opener
            name="other site"
            getSource={() => ({ uri: `${location.origin.replace('localhost', '127.0.0.1')}/demo/headers`, headers })}
          />
        </>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  viewer: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  heard: { height: 80, overflow: 'scroll' },
  page: { height: 360, borderWidth: 1, borderColor: defaultColors.foundations.outlineCards },
});
