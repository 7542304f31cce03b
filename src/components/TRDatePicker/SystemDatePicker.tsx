export { TRAndroidDatePicker as SystemDatePicker } from '@/components/TRAndroidDatePicker/TRAndroidDatePicker';
