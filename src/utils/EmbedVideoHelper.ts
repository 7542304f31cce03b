/**
 * Recognises video pages of YouTube, Dailymotion, Vimeo and TED by patterns and builds the address
 * of the matching player. Each service has a function that returns false for an address it does
 * not know, so `formatVideoUrl` can try them in turn and fall back to the address itself.
 */
const YOUTUBE = [
  /(?:www\.)?youtube\.com\/(?:tv#\/)?watch\/?\?(?:[^&]*&)*v=([\w-]+)/,
  /^https?:\/\/youtu\.be\/([\w-]+)/,
  /www\.youtube\.com\/v\/([\w-]+)/,
];
/**
 * The id ends at the first character that is no letter or digit, which cuts the title off:
 * "x8abc_title" gives "x8abc".
 */
const DAILYMOTION = [/www\.dailymotion\.com\/video\/([a-z\d]+)/i, /dai\.ly\/([a-z\d]+)/i];
/**
 * Captures the film's number and, if a further part follows, its hash, which is handed to the
 * player as `h`.
 */
const VIMEO =
  /^https?:\/\/(?:www\.|player\.)?vimeo\.com\/(?:channels\/(?:\w+\/)?|groups\/[^/]+\/videos\/|album\/\d+\/video\/|video\/)?(\d+)(?:\/([a-z\d]+))?/i;
const TED = /https:\/\/www\.ted\.com\/talks\/([\w-]+)/;
/**
 * Stops at "#", so a fragment does not get into the last parameter.
 */
const QUERY = /\?([^#]*)/;

/** The first pattern's that matches. */
function findId(patterns: RegExp[], url: string): string | undefined {
  for (const pattern of patterns) {
    const id = pattern.exec(url)?.[1];
    if (id) return id;
  }
}

function formatYouTubeUrl(url: string): string | false {
  const id = findId(YOUTUBE, url);
  return id ? `https://www.youtube.com/embed/${id}` : false;
}

function formatDailymotionUrl(url: string): string | false {
  const id = findId(DAILYMOTION, url);
  return id ? `https://www.dailymotion.com/embed/video/${id}` : false;
}

/** The player comes through a proxy, which `key` opens. */
function formatVimeoUrl(url: string, key: string): string | false {
  const [, id, hash] = VIMEO.exec(url) ?? [];
  if (!id) return false;
  const player = `https://player.vimeo.com/video/${id}${hash ? `?h=${hash}` : ''}`;
  return `https://iframe.ly/api/iframe?url=${encodeURIComponent(player)}&api_key=${key}`;
}

function formatTedUrl(url: string): string | false {
  const talk = TED.exec(url)?.[1];
  if (!talk) return false;
  // Without a query the parameters are empty and the language is null. The value is encoded below,
  // so a slash in it cannot add a step to the path.
  const language = new URLSearchParams(QUERY.exec(url)?.[1]).get('language');
  return `https://embed.ted.com/talks/${language ? `lang/${encodeURIComponent(language)}/` : ''}${talk}`;
}

/** Turns the address of a video's page into that of its player. Other addresses stay as they are. */
function formatVideoUrl<Url extends string | null | undefined>(url: Url, key: string): Url | string {
  if (!url) return url;
  return formatYouTubeUrl(url) || formatDailymotionUrl(url) || formatVimeoUrl(url, key) || formatTedUrl(url) || url;
}

/**
 * Unlike `formatVideoUrl`, the functions for single services answer false for an address that is
 * not theirs.
 */
export const EmbedVideoHelper = {
  formatVideoUrl,
  formatYouTubeUrl,
  formatDailymotionUrl,
  formatVimeoUrl,
  formatTedUrl,
};
