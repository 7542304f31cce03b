import { HeadlessCheck } from '@/app/HeadlessCheck';
import { watchBackground } from '@/app/watchBackground';
import { getSetting } from '@/config/buildSettings';
import { start } from '@/platform/start';

watchBackground();
start(getSetting('name'), HeadlessCheck);
