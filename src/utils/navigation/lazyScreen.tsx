import type { NavigationProp, ParamListBase, RouteProp } from '@react-navigation/native';
import { reloadAppAsync } from 'expo';
import { type ComponentType, type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { type TranslationKey, t } from '@/i18n/i18n';
import { commonCode } from '@/platform/commonCode';
import { network } from '@/platform/network';
import { loadOutlines } from '@/theme/icons/names';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from './NavigationService';

/** As a navigator gives them. What a screen reads of its route is between it and whoever leads there. */
export interface ScreenProps {
  navigation: NavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

type Given = PropsWithChildren<Partial<ScreenProps>>;

/** A file that exports a screen, and nothing else. */
export type ScreenFile = Record<string, ComponentType<never>>;

interface ScreenCode {
  /** Absent until the code is there. */
  Screen?: ComponentType<Given>;
  fetch: () => Promise<void>;
}

export interface LazyScreen {
  (props: Given): ReactNode;
  /** Fetches the screen's code before anybody goes there. */
  preload: () => Promise<void>;
}

/** Milliseconds after which the code is asked for once more by itself. */
const PAUSE = 1000;

/** A screen whose code comes when it is needed. Where it does not come, it says why, and what can be done. */
export function lazyScreen(load: () => Promise<ScreenFile>): LazyScreen {
  const code: ScreenCode = {
    fetch: async () => {
      await commonCode.load();
      const [file] = await Promise.all([load(), loadOutlines()]);
      const [Screen] = Object.values(file);
      code.Screen = Screen as ComponentType<Given>;
    },
  };
  return Object.assign((props: Given) => <ScreenOnceLoaded code={code} {...props} />, {
    preload: code.fetch,
  });
}

interface Failure {
  text: TranslationKey;
  buttonText: TranslationKey;
  /** Otherwise the code is asked for again. */
  startsAnew?: boolean;
}

const OFFLINE: Failure = { text: 'no_connection', buttonText: 'retry' };
const UNKNOWN: Failure = { text: 'something_went_wrong', buttonText: 'retry' };
const REPLACED: Failure = { text: 'app_update.title', buttonText: 'app_update.update', startsAnew: true };

async function findFailure(): Promise<Failure> {
  if (!network.get()) return OFFLINE;
  return commonCode.isReplaced().then(
    (isReplaced) => (isReplaced ? REPLACED : UNKNOWN),
    () => OFFLINE,
  );
}

function ScreenOnceLoaded({ code, ...props }: Given & { code: ScreenCode }) {
  const [Screen, setScreen] = useState(() => code.Screen);
  const [failure, setFailure] = useState<Failure>();
  const isAwaited = !Screen && !failure;

  useEffect(() => {
    if (!isAwaited) return;
    code
      .fetch()
      .catch(() => createTimeout(PAUSE).then(code.fetch))
      .then(
        () => setScreen(() => code.Screen),
        async () => setFailure(await findFailure()),
      );
  }, [isAwaited, code]);

  if (Screen) return <Screen {...props} />;
  if (!failure) return <TRLoader />;

  return (
    <TREmptyContentWithButton
      text={t(failure.text)}
      buttonText={t(failure.buttonText)}
      onPress={() => (failure.startsAnew ? void reloadAppAsync() : setFailure(undefined))}
      secondaryButton={
        NavigationService.navigationRef.canGoBack()
          ? { text: t('back'), onPress: NavigationService.goBack, type: 'wire' }
          : undefined
      }
      testID="screen-missing"
    />
  );
}
