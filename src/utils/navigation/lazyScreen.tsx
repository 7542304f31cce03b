import type { NavigationProp, ParamListBase, RouteProp } from '@react-navigation/native';
import { reloadAppAsync } from 'expo';
import { type ComponentType, type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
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

/** A screen whose code comes when it is needed. Without a network it says so, and tries again when it is told to. */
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

function ScreenOnceLoaded({ code, ...props }: Given & { code: ScreenCode }) {
  const [Screen, setScreen] = useState(() => code.Screen);
  const [attempt, setAttempt] = useState<'first' | 'failed' | 'again'>('first');
  const isAwaited = !Screen && attempt !== 'failed';

  useEffect(() => {
    if (!isAwaited) return undefined;
    let isOpen = true;
    code
      .fetch()
      .catch(() => createTimeout(PAUSE).then(code.fetch))
      .then(
        () => setScreen(() => code.Screen),
        () => {
          // A release may have taken the place of the one that the page is of, and left none of its files.
          if (attempt === 'again' && isOpen && network.get()) void reloadAppAsync();
          else setAttempt('failed');
        },
      );
    return () => {
      isOpen = false;
    };
  }, [isAwaited, attempt, code]);

  if (Screen) return <Screen {...props} />;
  if (isAwaited) return <TRLoader />;

  return (
    <TREmptyContentWithButton
      text={t('no_connection')}
      buttonText={t('retry')}
      onPress={() => setAttempt('again')}
      secondaryButton={
        NavigationService.navigationRef.canGoBack()
          ? { text: t('back'), onPress: NavigationService.goBack, type: 'wire' }
          : undefined
      }
      testID="no-connection-page"
    />
  );
}
