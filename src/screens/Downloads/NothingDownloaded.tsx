import type { ComponentProps } from 'react';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { useIsConnected } from '@/modules/connection/selectors';

type NothingDownloadedProps = Required<
  Pick<ComponentProps<typeof TREmptyContent>, 'text' | 'subtext' | 'textButton' | 'onPress' | 'buttonTestID'>
>;

const TEXT = { type: 'mSemiBold' } as const;

/** Leads to where something can be downloaded, as long as there is a network. */
export const NothingDownloaded = (props: NothingDownloadedProps) => (
  <TREmptyContent {...props} iconName="fa-solid fa-folder-open" textProps={TEXT} showButton={useIsConnected()} />
);
