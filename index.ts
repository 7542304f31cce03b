import { LogBox } from 'react-native';
import { HeadlessCheck } from '@/app/HeadlessCheck';
import { watchBackground } from '@/app/watchBackground';
import { getSetting } from '@/config/buildSettings';
import { isEndToEndTest } from '@/config/launchArguments';
import { start } from '@/platform/start';

if (isEndToEndTest()) LogBox.ignoreAllLogs();

watchBackground();
start(getSetting('name'), HeadlessCheck);
