// What plays the films and recordings of answers.
export { TRVideo as AttachmentPlayer } from '@/components/media/TRVideo/TRVideo';
