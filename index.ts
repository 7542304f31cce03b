import { LogBox } from 'react-native';
import { HeadlessCheck } from '@/app/HeadlessCheck';
import { getSetting } from '@/config/buildSettings';
import { isEndToEndTest } from '@/config/launchArguments';
import { start } from '@/platform/start';

if (isEndToEndTest()) LogBox.ignoreAllLogs();

start(getSetting('name'), HeadlessCheck);
