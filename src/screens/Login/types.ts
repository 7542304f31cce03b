import type { ComponentType, ReactNode } from 'react';

interface FormProps {
  onSubmit: () => void;
  /** Whose password the fields are for, where none of them says it. */
  username?: string;
  children: ReactNode;
}

/** Holds together the fields that a password manager fills in and remembers. */
export type Form = ComponentType<FormProps>;
