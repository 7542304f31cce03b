export { TRIOSDatePicker as SystemDatePicker } from '@/components/TRIOSDatePicker/TRIOSDatePicker';
