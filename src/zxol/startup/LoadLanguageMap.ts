import { ResponderSignal1 } from "app/mvc/ResponderSignal";

/** Reads the names of languages from a file. Takes its address. */
export class LoadLanguageMap extends ResponderSignal1<string, void> {
  constructor() {
    super(String);
  }
}
