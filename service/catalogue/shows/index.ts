import type { Show } from "../authoring";
import { comedy } from "./comedy";
import { crime } from "./crime";
import { factual } from "./factual";
import { harbourRow } from "./harbourRow";
import { sixtyNights } from "./sixtyNights";
import { wonders } from "./wonders";

export const shows: Show[] = [harbourRow, sixtyNights, ...crime, ...comedy, ...wonders, ...factual];
