import { requireNativeModule } from 'expo';

const { documentDirectory } = requireNativeModule<{ documentDirectory: string }>('FileSystem');

/** Address of the app's own folder. It ends with a slash. */
export const FILE_SYSTEM_PATH = `${documentDirectory.replace(/\/+$/, '')}/`;
