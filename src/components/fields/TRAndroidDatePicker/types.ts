export interface DatePickerProps {
  /** Where the dialog starts, by default today. */
  initialValue?: Date;
  visible?: boolean;
  onValueChange?: (date: Date) => void;
  /** The dialog has been closed, with or without a date. */
  onDismiss?: () => void;
  /** The latest day that can be chosen. */
  maximumDate?: Date;
}

export interface DateDialogProps {
  start: Date;
  maximumDate?: Date;
  /** With a date when the user has set one. */
  onClose: (date?: Date) => void;
}
