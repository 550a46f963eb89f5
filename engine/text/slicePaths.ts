/** A text: its first line has the letters that come with each font itself, line n those of its slice n. */
export const SLICE_TABLE = "font/slices";

export const slicePath = (font: string, slice: number) => `${font}/${slice}`;
