import { useRef, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { createFileSources } from '@/components/uploads/fileSources';
import { retryUploadTempMedia, uploadTempMedia } from '@/modules/community/actions';
import { type Attachment, toAttachment } from '@/modules/community/attachments';
import { FLAGS } from '@/modules/community/constants';
import { attachmentsSelector, getFilesDraft, type WrittenPlace } from '@/modules/community/writing';
import { storeDraft } from '@/modules/drafts/actions';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { FileKind, UploadFile } from '@/modules/media/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';

/** What the reports call the ways to attach something. */
const WAYS = ['take_video', 'upload_document', 'upload_video', 'upload_picture', 'take_picture'] as const;

type Way = (typeof WAYS)[number];

const UPLOADS: Partial<Record<FileKind, Way>> = {
  document: 'upload_document',
  image: 'upload_picture',
  video: 'upload_video',
};

function report(taken: Way | undefined): void {
  if (!taken) return;
  const properties = Object.fromEntries(WAYS.map((way) => [way, way === taken]));
  AnalyticsService.logEvent(EventName.CommunityAttachmentAdded, properties);
}

/** Milliseconds until a picker is seen to be busy, and until it is seen to have returned. */
const [BUSY_DELAY, RETURN_DELAY] = [1000, 500];

/** The last word counts, however soon it came. */
function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const tell = (isNowBusy: boolean) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setBusy(isNowBusy), isNowBusy ? BUSY_DELAY : RETURN_DELAY);
  };
  return [isBusy, tell] as const;
}

/** The files of a message that is being written. They go up at once, and wait for it wherever the user goes. */
export function useAttachments(place: WrittenPlace) {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const attachments = useSelector((state: RootState) => attachmentsSelector(state, place));
  const [isPicking, tellPicking] = useBusy();
  const isThread = place.threadId !== undefined;
  const isUploading = useLocalFlag(
    isThread ? FLAGS.COMMUNITY_THREAD_FILE_UPLOAD_LOADING : FLAGS.COMMUNITY_FILE_UPLOAD_LOADING,
  );

  // A page that is out of view is not drawn, and changes all the same.
  const change = (update: (latest: Attachment[]) => Attachment[]) =>
    dispatch(storeDraft(getFilesDraft(place), update(attachmentsSelector(store.getState(), place))));

  const add = (picked: UploadFile[], isFromCamera: boolean) => {
    const added = picked.map(toAttachment);
    for (const { type } of added) {
      if (isFromCamera) report(type === 'video' ? 'take_video' : 'take_picture');
      report(UPLOADS[type]);
    }
    change((latest) => [...latest, ...added]);
    dispatch(uploadTempMedia(place, added));
  };

  return {
    attachments,
    isUploading,
    isPicking,
    /** Every file has arrived. */
    isComplete: !isUploading && attachments.every(({ status }) => status),
    sources: createFileSources({
      fileList: attachments,
      documentList: isThread ? [] : attachments,
      onPicked: add,
      onBusy: tellPicking,
    }),
    retry: (file: Attachment) => void dispatch(retryUploadTempMedia(place, file)),
    remove: (fileName: string) => change((latest) => latest.filter((file) => file.fileName !== fileName)),
  };
}
