// Colours of the five camps of heroes.
import type { Tones } from "./vinyl";

// Camp 1: the blood camp
export const NIGHT: Tones = ["#8c74cc", "#584094", "#2a1858"];
export const WINE: Tones = ["#f0587c", "#bc2050", "#640c34"];

// Camp 2: the academy
export const NAVY: Tones = ["#6c98f0", "#345cc8", "#1c2c7c"];
export const SKY: Tones = ["#c4ecff", "#68b8ff", "#3470d8"];
export const SNOW: Tones = ["#ffffff", "#f0f4ff", "#a4b4e0"];

// Camp 3: the elves
export const FOREST: Tones = ["#78dc90", "#30a060", "#146048"];
export const JADE: Tones = ["#b8ffe0", "#50d0a8", "#1c8878"];

// Camp 4: the gods
export const IVORY: Tones = ["#ffffff", "#fff8ec", "#dcc0a0"];
export const SUN: Tones = ["#ffe880", "#ffa830", "#e85c20"];
export const AZURE: Tones = ["#c0f0ff", "#58b8f8", "#3068c8"];
export const SCARLET: Tones = ["#ff9c78", "#f0483c", "#a81c38"];

// Camp 5: the demons
export const VIOLET: Tones = ["#c090ff", "#8848e0", "#482090"];
export const DUSK: Tones = ["#8c6ccc", "#583894", "#281450"];
export const EMBER: Tones = ["#fff0a0", "#ff9838", "#e84828"];
export const ASH: Tones = ["#ffffff", "#ece4fa", "#a898d0"];
