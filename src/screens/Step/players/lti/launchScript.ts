/** The text as the language of a page writes it. To older pages its two further line breaks end a line. */
const toLiteral = (text: string): string =>
  JSON.stringify(text).replaceAll('\u2028', '\\u2028').replaceAll('\u2029', '\\u2029');

/** Has the launcher page go on to the tool, and tell how that went. */
export const createLaunchScript = (launchUrl: string, fields: Record<string, string>): string => `
(() => {
  const report = (status) => window.ReactNativeWebView.postMessage(JSON.stringify(status));
  try {
    runLTI(${toLiteral(launchUrl)}, ${toLiteral(JSON.stringify(fields))});
    report({ success: true });
  } catch (error) {
    report({ success: false, message: error.message });
  }
})();
true;`;
