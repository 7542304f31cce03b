import { defaultColors } from '@/theme/colors';

const { grey, labelsAndText, foundations, marketing } = defaultColors;

/** Up to this width words in tables stay whole. An address would make its table wider than the page. */
const WIDEST_WORD = '50vw';

/** How texts look that the platform's editor has written: its classes, beside the plain tags. */
export const CONTENT_STYLES = `
*, *::before, *::after { box-sizing: border-box }
body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: ${labelsAndText.blackText}; overflow-wrap: anywhere }
.fr-view { padding-bottom: 1px }
.fr-view strong, .fr-view .fr-strong { font-weight: 700 }
.fr-view a { color: inherit }
.fr-view :is(ol, ul) { list-style-position: inside; padding-inline-start: 1em }
.fr-view blockquote { margin: 0 0 1em; padding-inline-start: 12px; border-inline-start: 2px solid ${grey.medium}; color: ${grey.medium} }
.fr-view table { width: 100%; max-width: 100%; border-collapse: collapse; empty-cells: show }
.fr-view :is(td, th) { min-width: 5px; padding: 4px 8px; border: 1px solid ${foundations.outlineCards}; text-align: start; overflow-wrap: break-word; max-width: ${WIDEST_WORD} }
.fr-view th { background: ${foundations.background} }
.fr-view table.fr-dashed-borders :is(td, th) { border-style: dashed }
.fr-view table.fr-alternate-rows tbody tr:nth-child(2n) { background: ${foundations.background} }
.fr-view :is(td, th).fr-highlighted { border: 1px double ${marketing.red} }
.fr-view :is(td, th).fr-thick { border-width: 2px }

.fr-view img { position: relative; max-width: 100%; height: auto }
.fr-view :is(img, .fr-img-caption).fr-dib { display: block; float: none; margin: 5px auto; vertical-align: top }
.fr-view :is(img, .fr-img-caption).fr-dib.fr-fil { margin-inline-start: 0; text-align: start }
.fr-view :is(img, .fr-img-caption).fr-dib.fr-fir { margin-inline-end: 0; text-align: end }
.fr-view :is(img, .fr-img-caption).fr-dii { display: inline-block; float: none; margin: 5px; max-width: calc(100% - 10px); vertical-align: bottom }
.fr-view :is(img, .fr-img-caption).fr-dii.fr-fil { float: inline-start; margin-inline-start: 0 }
.fr-view :is(img, .fr-img-caption).fr-dii.fr-fir { float: inline-end; margin-inline-end: 0 }
.fr-view .fr-fic { text-align: center }
.fr-view .fr-rounded, .fr-view .fr-rounded img { border-radius: 10px; background-clip: padding-box }
.fr-view img.fr-bordered, .fr-view .fr-img-caption.fr-bordered img { border: 5px solid ${grey.light} }
.fr-view img.fr-shadow, .fr-view .fr-img-caption.fr-shadow img { box-shadow: 0 5px 8px rgb(0 0 0 / 0.2) }
.fr-view .fr-img-caption { max-width: 100% }
.fr-view .fr-img-caption .fr-img-wrap { display: block; width: 100%; margin: auto; padding: 0; text-align: center }
.fr-view .fr-img-caption .fr-img-wrap img { display: block; width: 100%; margin: auto }
.fr-view .fr-img-caption .fr-inner { display: block; padding: 5px 5px 10px; font-size: 14px; text-align: center }

.fr-view .fr-video { position: relative; text-align: center }
.fr-view .fr-video > * { max-width: 100%; border: 0; box-sizing: content-box }
.fr-view .fr-video.fr-rv { display: block; width: 100%; height: 0; padding-top: 56.25% }
.fr-view .fr-video.fr-rv > :is(iframe, object, embed, video) { position: absolute; inset: 0; width: 100%; height: 100% }
.fr-view .fr-video.fr-dvb { display: block; clear: both }
.fr-view .fr-video.fr-dvb.fr-fvl { text-align: start }
.fr-view .fr-video.fr-dvb.fr-fvr { text-align: end }
.fr-view .fr-video.fr-dvb.fr-fvc { text-align: center }
.fr-view .fr-video.fr-dvi { display: inline-block }
.fr-view .fr-video.fr-dvi.fr-fvl { float: inline-start }
.fr-view .fr-video.fr-dvi.fr-fvr { float: inline-end }

.fr-view .fr-text-gray { color: ${grey.medium} }
.fr-view .fr-text-bordered { padding: 10px 0; border-block: 1px solid ${labelsAndText.blackText} }
.fr-view .fr-text-spaced { letter-spacing: 1px }
.fr-view .fr-text-uppercase { text-transform: uppercase }
.fr-view .fr-class-code { padding: 10px; border: 1px solid ${grey.light}; border-radius: 2px; background: ${foundations.background}; font-family: monospace }
.fr-view .fr-class-highlighted { background: #FFFF00 }
.fr-view .fr-class-transparency { opacity: 0.5 }
.fr-view .fr-green { color: ${marketing.green} }

.fr-view a.fr-file { position: relative }
.fr-view a.fr-file::after { content: "\\1F4CE"; font-weight: normal }
.fr-view .fr-emoticon { font-style: normal; line-height: 0 }
.fr-view .fr-emoticon.fr-emoticon-img { display: inline-block; width: 1em; height: 1em; background-position: center; background-repeat: no-repeat; background-size: contain; vertical-align: middle }
.fr-clearfix::after { content: ""; display: block; height: 0; clear: both }
.fr-hide-by-clipping { position: absolute; width: 1px; height: 1px; margin: -1px; padding: 0; overflow: hidden; clip-path: inset(50%); border: 0 }
`;
