// What the partner's own screens share with these.

const TOURS = {
  lxp_lock: { home: false, progress: false, learning_session_result: false },
  lxp_mobile: { home: false, progress: false, learning_session_result: false },
  lxp_hub: { learning_program_index: false, learning_program_show: false, adaptive_path: false },
  analytics: { home: false },
};

type Tours = Record<string, Record<string, boolean>>;

/** Which of the partner's screens have shown their user around. */
export function updateTour(tours: Tours, section: string, changes: Record<string, boolean>): Tours {
  const merged: Tours = { ...TOURS, ...tours };
  return { ...merged, [section]: { ...merged[section], ...changes } };
}

interface FieldTexts {
  edit: string;
  confirm: string;
}

type FieldKind = 'email' | 'password';

const createField =
  (name: string, type: FieldKind, text: keyof FieldTexts) => (texts: Record<FieldKind, FieldTexts>, icon: string) => ({
    [name]: { name, type, value: '', placeholder: texts[type][text], icon },
  });

/** Fields of the partner's account form. */
export const user = {
  email: createField('email', 'email', 'edit'),
  emailConfirmation: createField('emailConfirmation', 'email', 'confirm'),
  password: createField('password', 'password', 'edit'),
  passwordConfirmation: createField('passwordConfirmation', 'password', 'confirm'),
};
