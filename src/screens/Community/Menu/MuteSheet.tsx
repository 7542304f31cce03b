import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { type TranslationKey, t } from '@/i18n/i18n';
import { useMuting } from '../useMuting';
import type { HeldRow } from './heldRow';

const TITLES: Record<HeldRow['place'], [mute: TranslationKey, unmute: TranslationKey]> = {
  section: ['mute_notifs_this_section', 'unmute_notifs_this_section'],
  board: ['mute_notifs_this_board', 'unmute_notifs_this_board'],
  talk: ['mute_notifs_this_talk', 'unmute_notifs_this_talk'],
};

/** Opens for each row that is held, and offers what can be done with its notifications. */
export function MuteSheet({ row }: { row: HeldRow | undefined }) {
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const hide = () => sheet.current?.hide();
  const isMuting = useMuting(hide);
  useEffect(() => {
    if (row) sheet.current?.show();
  }, [row]);

  const actions = row && [
    {
      title: t(TITLES[row.place][row.isMuted ? 1 : 0]),
      iconName: row.isMuted ? 'fa-solid fa-volume' : 'fa-solid fa-volume-xmark',
      onPress: () => void dispatch(row.toggle),
      keepVisibleByPressing: true,
    } as const,
  ];
  return (
    <TRBottomSheetBox ref={sheet} inFront isLoading={isMuting} actions={actions} numberOfLines={2} onClose={hide} />
  );
}
