/** As the editor names them. */
const LANGUAGES = (
  'ar bs cs da de el en_us en_ca en_gb es et fa fi fr he hr hu id it ja ko ku me nb nl pl pt_br pt_pt ro ru sk sr sv ' +
  'th tr uk vi zh_cn zh_tw'
).split(' ');

/** The editor's language that comes closest to the app's. */
export function getEditorLanguage(locale: string): string {
  const name = locale.toLowerCase().replaceAll('-', '_');
  return [name, name.slice(0, 2)].find((code) => LANGUAGES.includes(code)) ?? 'en_us';
}
