/*
 * Joins the films of five genre modules into one list, drama first, family last.
 */
import type { Film } from "../authoring";
import { adventure } from "./adventure";
import { comedy } from "./comedy";
import { drama } from "./drama";
import { family } from "./family";
import { suspense } from "./suspense";

export const films: Film[] = [...drama, ...comedy, ...suspense, ...adventure, ...family];
