import Server from '@dr.pogodin/react-native-static-server';
import { Platform } from 'react-native';
import { unPrefixFileUri } from '@/platform/files/names';
import { runInTurn } from '@/platform/locks/inTurn';
import type { StaticServer } from './types';

/** Other apps of the device reach it too: their pages must not frame one that speaks with the app that frames it. */
const PROTECTION = `
  server.modules += ("mod_setenv")
  setenv.add-response-header = ("Content-Security-Policy" => "frame-ancestors 'self'", "Cache-Control" => "no-cache")
`;

let current: Server | undefined;

/** The device runs one at a time. */
const inTurn = <Result>(work: () => Promise<Result>): Promise<Result> => runInTurn('static-server', work);

export const staticServer: StaticServer = {
  // The server is part of the app.
  prepare: async () => undefined,

  start: (folder) =>
    inTurn(async () => {
      await current?.stop();
      // By itself it takes a free port, answers this device alone, and goes on in the background. There an iPhone takes its
      // port away, so it ends before, and comes back with the app, at the same address.
      current = new Server({
        fileDir: unPrefixFileUri(folder),
        extraConfig: PROTECTION,
        stopInBackground: Platform.OS === 'ios',
      });
      return current.start();
    }),

  stop: () => inTurn(async () => current?.stop()),
};
