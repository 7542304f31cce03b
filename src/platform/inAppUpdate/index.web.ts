export { noUpdates as inAppUpdate } from './noUpdates';
