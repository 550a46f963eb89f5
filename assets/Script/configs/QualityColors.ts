/** The colours of texts on dark backgrounds, by quality from 0 to 6. */
export const qualityColors = ["#ffffff", "#8d98cb", "#33acab", "#5f97ff", "#b263fe", "#cf8958", "#cf4155"];

/** The colours of texts on light backgrounds, by quality from 0 to 6. */
export const darkQualityColors = ["#ffffff", "#4d5477", "#217f81", "#3e57a7", "#7c46ab", "#a07318", "#9a384c"];
