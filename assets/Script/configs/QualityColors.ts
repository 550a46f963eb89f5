/** The colours of texts on dark backgrounds, by an item's `rare`, which is the catalogue's `quality` + 1. */
export const qualityColors = ["#ffffff", "#8d98cb", "#33acab", "#5f97ff", "#b263fe", "#cf8958", "#cf4155"];

/** The colours of texts on light backgrounds, also by `rare`. */
export const darkQualityColors = ["#ffffff", "#4d5477", "#217f81", "#3e57a7", "#7c46ab", "#a07318", "#9a384c"];
