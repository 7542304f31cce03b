import { buildValues } from '@/config/buildValues';
import { type TranslationKey, t } from '@/i18n/i18n';
import phoneBanner from '@/images/training-banner-mobile.svg';
import tabletBanner from '@/images/training-banner-tablet.svg';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import type { CatalogTrainingRecord } from '@/modules/catalog/types';
import { device } from '@/platform/device';
import { LinkingService } from '@/services/linking/LinkingService';
import { EmbedVideoHelper } from '@/utils/EmbedVideoHelper';
import { TimeHelper } from '@/utils/TimeHelper';
import type { TrainingDescription, TrainingDetails, TrainingHeading, UserReview } from './types';

// What the page of a course tells. Until its detail is there, most fields are missing.

const toParagraph = (text: string): string => `<p>${text}</p>`;

const toPlural = (key: TranslationKey, count = 0): string => t(key, { count, number: count });

function formatDeadline({ deadline }: CatalogTrainingRecord): string | null {
  if (!deadline?.type) return null;
  if (deadline.type === 'fixed') return TimeHelper.formatDate(deadline.fixedEndDate, t('date_day_format'));
  const { relativeDurationType: unit, relativeDuration } = deadline;
  return t(unit ?? '', { count: relativeDuration ?? 0, defaultValue: '' });
}

export function formatHeading(training: CatalogTrainingRecord): TrainingHeading {
  const { bannerUrl, type, isExternal, externalCatalogName } = training;
  return {
    bannerImage: bannerUrl ? { uri: bannerUrl } : device.isTablet() ? tabletBanner : phoneBanner,
    title: training.title,
    image: training.imageUrl ?? training.image,
    type: (isExternal ? externalCatalogName : getTrainingTypeByKey(type)) || t('blended_training'),
    nbRegisteredText: toPlural('participant', training.nbRegistered),
    durationText: training.duration ? TimeHelper.clockFormatTime(training.duration) : '',
    nbCommentsText: toPlural('comment', training.nbComments),
    hasCertificate: training.hasCertificate ?? false,
    deadline: formatDeadline(training),
  };
}

function completeAddress(written = ''): string {
  const address = written.trim();
  return !address || LinkingService.isWebUrl(address) ? address : `http://${address}`;
}

export function formatDescription(training: CatalogTrainingRecord): TrainingDescription {
  const { trainingShortDescription: text, descriptionHasImage = false } = training;
  const hasVideo = Boolean(training.videoUrlEmbed || training.videoUrlUpload);
  const replacement = hasVideo ? 'access_video' : descriptionHasImage ? 'access_image' : 'no_descriptions';
  return {
    shortDescription: `<p style="margin-top:0;margin-bottom:0;">${text || t(replacement)}</p>`,
    rules: training.trainingRulesUrl,
    presentationFiles: training.presentationFiles ?? [],
    externalUrl: completeAddress(training.externalUrl),
    hasDescription: Boolean(text) || hasVideo || descriptionHasImage,
    canDownloadTrainingProgram: Boolean(training.canDownloadTrainingProgram),
  };
}

/** A quotation mark in the address must not end it. */
const toSource = (address: string): string => `src="${address.replaceAll('"', '&quot;')}"`;

function formatFilm({ videoUrlEmbed, videoUrlUpload }: CatalogTrainingRecord): string {
  if (videoUrlEmbed) {
    return `<iframe ${toSource(EmbedVideoHelper.formatVideoUrl(videoUrlEmbed, buildValues.embedKey))} />`;
  }
  return videoUrlUpload ? toParagraph(`<video ${toSource(videoUrlUpload)} />`) : '';
}

export const formatFullDescription = (training: CatalogTrainingRecord): string =>
  (training.description ?? '') + formatFilm(training) || toParagraph(t('no_descriptions'));

export const formatObjective = (training: CatalogTrainingRecord | undefined): string =>
  training?.objective || toParagraph(t('no_objective'));

const join = (texts: string[]): string => texts.filter(Boolean).join(', ');

/** By the name that the platform has for it. Empty for one that no text has a name for. */
export const getLanguageName = (language: string): string => t(`languages.${language}`, { defaultValue: '' });

export function formatDetails(training: CatalogTrainingRecord): TrainingDetails {
  const { defaultLanguage = '', translations = [], creators = [] } = training;
  const names = creators.map(({ username, firstName, lastName }) =>
    firstName && lastName ? `${firstName} ${lastName}` : username,
  );
  return {
    canDisplayCompanyName: training.canDisplayCompanyName ?? false,
    companyName: training.companyName ?? '',
    languages: join([defaultLanguage, ...translations].map(getLanguageName)),
    creators: join(names) || t('no_designer'),
    keywords: training.keywords ?? [],
  };
}

export function formatOwnReview({ userReview }: CatalogTrainingRecord): UserReview | null {
  if (!userReview) return null;
  const { isShared: _, ...review } = userReview;
  return { ...review, date: TimeHelper.formatDate(review.date) };
}
