export { TRAndroidDatePicker as SystemDatePicker } from '@/components/fields/TRAndroidDatePicker/TRAndroidDatePicker';
