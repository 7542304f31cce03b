import type { UserTexts } from '@/modules/profile/userFields';
import { type Answers, findErrors, type ProfileField, toUserForm } from './profileForm';

const USER: UserTexts = {
  email: 'lea@post.example',
  firstname: 'Lea',
  lastname: 'Moreau',
  phonenumber: '',
  timezone: 'Europe/Paris',
  description: '',
};

const field = (value: string, type: string, fields: Partial<ProfileField> = {}): ProfileField => ({
  value,
  type,
  label: 'Site',
  isRequired: false,
  options: [
    { value: '', label: 'Site' },
    { value: '21', label: 'Lyon' },
  ],
  valueSelected: undefined,
  ...fields,
});

const REQUIRED = 'Please fill in this field';
const INVALID = 'Invalid custom field value';

test.each<[string, Partial<UserTexts>, ProfileField[], Answers, boolean, object]>([
  ['nothing that everybody must tell', { email: ' ', lastname: ' ' }, [], {}, true, { lastname: REQUIRED }],
  ['half an address', { email: 'lea@post' }, [], {}, true, { email: 'Please insert a valid email' }],
  ['no time zone, and no right to edit', { timezone: '', firstname: '' }, [], {}, false, { timezone: REQUIRED }],
  ['an empty answer', {}, [field('2', 'dropdown', { isRequired: true })], { 2: '' }, true, { 2: REQUIRED }],
  ['a typed choice in other letters', {}, [field('4', 'text_dropdown')], { 4: 'lyon' }, true, { 4: INVALID }],
  ['a typed choice', {}, [field('4', 'text_dropdown', { isRequired: true })], { 4: 'Lyon' }, true, {}],
  ['a kind of question that nobody can answer', {}, [field('9', 'colour', { isRequired: true })], {}, true, {}],
])('a form with %s', (_, user, customFields, answers, canEdit, errors) => {
  expect(findErrors({ ...USER, ...user }, customFields, answers, canEdit)).toEqual(errors);
});

test('a choice that the company has withdrawn is sent only once the user has chosen anew', () => {
  const withdrawn = { valueSelected: 'Ghent (closed)' };
  const fields = [field('2', 'dropdown', withdrawn), field('4', 'text_dropdown', withdrawn)];
  expect(findErrors(USER, fields, {}, true)).toEqual({});
  expect(toUserForm(USER, fields, {})).toEqual(USER);

  const answers = { 2: '', 4: 'Lyon' };
  expect(toUserForm(USER, fields, answers)).toEqual({ ...USER, ...answers });

  const required = fields.map((own) => ({ ...own, isRequired: true }));
  expect(findErrors(USER, required, {}, true)).toEqual({ 2: REQUIRED, 4: INVALID });
});

test('what is stored goes back as the platform takes it', () => {
  const fields = [
    field('1', 'short_text', { valueSelected: 'A-1042' }),
    field('2', 'dropdown', { valueSelected: 'Lyon' }),
    field('3', 'date', { valueSelected: '2024-01-15 00:00:00' }),
  ];
  const day = new Date(2024, 1, 1);
  expect(toUserForm(USER, fields, { 3: day })).toEqual({ ...USER, 1: 'A-1042', 2: '21', 3: day });
});
