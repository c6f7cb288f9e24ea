import { buildCatalogue } from "./buildCatalogue";
import type { Catalogue } from "./Catalogue";

let built: { day: string; catalogue: Catalogue } | undefined;

/** Dates stand relative to the clock, so each day has a catalogue of its own. */
export function catalogueOf(now: number): Catalogue {
  const day = new Date(now).toDateString();
  if (built?.day !== day) built = { day, catalogue: buildCatalogue(now) };
  return built.catalogue;
}
