import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';

/** Languages of the interface: culture, English name, own name. */
export const LANGUAGES = [
  ['fr-FR', 'French', 'Français'],
  ['en-US', 'English', 'English'],
  ['zh-CN', 'Chinese', '中文'],
  ['es-ES', 'Spanish', 'Español'],
  ['ar-SA', 'Arabic', 'العربية'],
  ['pt-PT', 'Portuguese', 'Português'],
  ['ru-RU', 'Russian', 'Русский'],
  ['ja-JP', 'Japanese', '日本語'],
  ['de-DE', 'German', 'Deutsch'],
  ['it-IT', 'Italian', 'Italiano'],
  ['nl-NL', 'Dutch', 'Nederlands'],
  ['th-TH', 'Thai', 'ไทย'],
  ['pl-PL', 'Polish', 'Polski'],
  ['bg-BG', 'Bulgarian', 'Български'],
  ['cs-CZ', 'Czech', 'Čeština'],
  ['el-GR', 'Greek', 'Ελληνικά'],
  ['ko-KR', 'Korean', '한국어'],
  ['tr-TR', 'Turkish', 'Türkçe'],
  ['vi-VN', 'Vietnamese', 'Tiếng Việt'],
  ['sr-RS', 'Serbian', 'Српски'],
  ['pt-BR', 'Portuguese (Brazil)', 'Português (Brasil)'],
  ['uk-UA', 'Ukrainian', 'Українська'],
  ['no-NO', 'Norwegian', 'Norsk'],
].map(([culture, traduce, fullname], index) => ({ id: index + 1, traduce, culture, fullname }));

export const languages: MiddlewareSubject = (scope, { callerOf, checkApp }) => {
  scope.get('/languages', async (request) => {
    checkApp(request);
    return LANGUAGES;
  });

  scope.get('/mobiles/getCurrentUserLocale', async (request) => callerOf(request).user.locale);

  const schema = { body: textFields('language') };
  scope.put<{ Body: { language: string } }>('/mobiles/updateCurrentUserLocale', { schema }, async (request) => {
    const { user } = callerOf(request);
    user.locale = request.body.language;
    return user.locale;
  });
};
