export { TRIOSDatePicker as SystemDatePicker } from '@/components/fields/TRIOSDatePicker/TRIOSDatePicker';
