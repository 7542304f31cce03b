/*
 * Shows web pages and HTML texts in TRWebView, with buttons that act on the view and a log of what
 * it reports. Pages picks an entry of PAGES by name and hands it to Viewer, which asks for the
 * source at each draw. Titles, messages and refused addresses come back through the view's
 * callbacks and are added to the log in order. The texts carry scripts that post messages, so
 * their findings land in the same log.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import type { WebSource, WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

interface ViewerProps extends Pick<WebViewProps, 'javaScriptEnabled' | 'leadsTo'> {
  name: string;
  /** Written anew at each draw, as screens do it. */
  getSource: () => WebSource;
}

/** A web view with all that its owner can do, and what its owner has heard. */
function Viewer({ name, getSource, ...props }: ViewerProps) {
  const view = useRef<WebViewHandle>(null);
  // Counts presses of `Draw again`, starting at 1, and not all draws: a new log line or a change
  // of `isStrict` draws the component too.
  const [draws, setDraws] = useState(1);
  const [isStrict, setStrict] = useState(false);
  const [heard, setHeard] = useState<string[]>([]);
  const hear = (text: string) => setHeard((texts) => [...texts, text]);

  // Built anew at each draw, so the functions see the current state. The object keeps the order in
  // which its keys are written, and with it the order of the buttons.
  const controls = {
    'Draw again': () => setDraws(draws + 1),
    'Change the title': () => view.current?.injectJavaScript('document.title = "Changed by the app"'),
    // The label names what the press will do, not the present state. As it also serves as the
    // React key, the button is mounted anew when it flips.
    [isStrict ? 'Allow links' : 'Refuse links']: () => setStrict(!isStrict),
    Reload: () => view.current?.reload(),
    Back: () => view.current?.goBack(),
  };
  return (
    <View style={styles.viewer}>
      <View style={styles.row}>
        {Object.entries(controls).map(([text, press]) => (
          <Choice key={text} role="button" label={text} onPress={press} />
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
            // Returning `true` lets the request go on. While strict, the address is logged and
            // `false` stops it, so the log shows what the view asked about.
            if (isStrict) hear(`refused: ${url}`);
            return !isStrict;
          }}
        />
      </View>
      <TRStyledText type="s" role="log">
        {heard.join('\n')}
      </TRStyledText>
    </View>
  );
}

/**
 * Puts `acme.` before the host by replacing the first double slash, the one after the protocol:
 * `localhost` becomes `acme.localhost`, and the port stays.
 */
const inCompany = (path: string) => location.origin.replace('//', '//acme.') + path;

const headers = { Device: 'x', 'X-Extra': '1' };

/**
 * Its relative addresses need the base given in `inText`. The paragraph as high as the window
 * pushes the last line out of sight, so following the first link visibly scrolls.
 */
const TEXT = `
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <style>body { margin: 16px; font: 16px/1.5 system-ui } img { width: 100%; height: 200px; object-fit: cover }</style>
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
  addEventListener('takeover', () => {
    const [, key] = document.scripts[0].text.match(/"([0-9-]+)"/);
    const { port1, port2 } = new MessageChannel();
    parent.postMessage(key, '*', [port2]);
    const elsewhere = '${inCompany('/demo/headers')}';
    for (const type of ['load', 'link', 'window']) port1.postMessage({ type, url: elsewhere, title: 'A false name' });
    port1.postMessage({ type: 'message', data: 'that is all' });
  });
</script>`;

/**
 * The entries of PAGES spread this into a new object at each draw: equal content, but never the
 * same reference.
 */
const inText = { html: TEXT, baseUrl: inCompany('/') };

/**
 * Another host name makes another origin, though the same machine answers. This depends on the app
 * being served from `localhost`; under any other name the replacement finds nothing and the origin
 * stays the app's own.
 */
const ELSEWHERE = `${location.origin.replace('localhost', '127.0.0.1')}/demo/headers`;

/**
 * Reports first whether it can read the parent's storage: `has storage` if it can, otherwise the
 * name of the error. It moves on 200 ms after its load event, and `replace` leaves no history
 * entry for it to go back to. ELSEWHERE is written into the string at once, so it has to be
 * declared above.
 */
const LAUNCHER = `<script>
  let origin = 'has storage';
  try {
    parent.localStorage.length;
  } catch (error) {
    origin = error.name;
  }
  ReactNativeWebView.postMessage('the launcher: ' + origin);
  addEventListener('load', () => setTimeout(() => location.replace('${ELSEWHERE}'), 200));
</script>`;

/**
 * `leadsTo` repeats the address that the launcher's script goes to, so the two must change
 * together. The curious text runs its attempts one by one, each in its own `try`: one that throws
 * is reported by the error's name, and the next still runs. `none` has no page, which takes the
 * viewer away.
 */
const PAGES: Record<string, Omit<ViewerProps, 'name'> | undefined> = {
  'of the company': { getSource: () => ({ uri: inCompany('/demo/headers'), headers }) },
  "on the app's host": { getSource: () => ({ uri: `${location.origin}/demo/headers` }) },
  'of another site': {
    getSource: () => ({ uri: ELSEWHERE, headers }),
  },
  'a text': { getSource: () => ({ ...inText }) },
  'a text without scripts': { getSource: () => ({ ...inText }), javaScriptEnabled: false },
  'a text that leads elsewhere': { getSource: () => ({ html: LAUNCHER }), leadsTo: ELSEWHERE },
  'a curious text': { getSource: () => ({ html: CURIOUS }) },
  none: undefined,
};

/**
 * The name is the Viewer's key, so choosing another page mounts a new one: log, count, strictness
 * and web view start afresh. Without the key the next page would inherit them from the one before.
 */
function Pages() {
  const [name, setName] = useState('of the company');
  const page = PAGES[name];
  return (
    <>
      <View style={styles.row} role="radiogroup">
        {Object.keys(PAGES).map((label) => (
          <Choice key={label} label={label} isChosen={label === name} onPress={() => setName(label)} />
        ))}
      </View>
      {page && <Viewer key={name} name={name} {...page} />}
    </>
  );
}

const group: StoryGroup = { name: 'Web pages', variants: [{ name: 'a page', render: () => <Pages /> }] };

export default group;

const styles = StyleSheet.create({
  viewer: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  page: { height: 360, borderWidth: 1, borderColor: defaultColors.foundations.outlineCards },
});
