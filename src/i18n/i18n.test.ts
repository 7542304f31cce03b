import { i18n, t } from './i18n';

beforeAll(() => {
  i18n.tables.pt = { restart: 'Reiniciar', greeting: 'Olá, {{name}}{{mark}}' };
  i18n.tables['pt-BR'] = {
    steps: { zero: 'nenhuma etapa', one: 'uma etapa', other: '{{count}} etapas' },
    answer: { zero: 'errado', other: 'certo' },
  };
  i18n.locale = 'pt-BR';
});

test.each([
  ['steps', { count: 0 }, 'nenhuma etapa'],
  ['steps', { count: 1 }, 'uma etapa'],
  ['steps', { count: 2 }, '2 etapas'],
  ['answer', { count: 1 }, 'certo'],
  ['time.n_hours', { count: 0, hours: 0 }, '0 hours'],
  ['restart', { count: 3 }, 'Reiniciar'],
  ['restart', { locale: 'en-US' }, 'Restart'],
  ['restart', { locale: 'it-IT' }, 'Restart'],
  ['biometrics_activate_success.face', {}, 'Facial recognition is activated'],
  ['greeting', { name: '$& {{mark}}' }, 'Olá, $& {{mark}}'],
  ['step_types.unknown', { defaultValue: '' }, ''],
  ['step_types.unknown', {}, 'step_types.unknown'],
  ['time', {}, 'time'],
  ['time.constructor', {}, 'time.constructor'],
])('t(%p, %j) is %p', (key, options, text) => {
  expect(t(key, options)).toBe(text);
});
