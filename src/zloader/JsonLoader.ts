import { DocumentLoader } from "zloader/DocumentLoader";

export class JsonLoader<T = unknown> extends DocumentLoader<unknown, T> {
  protected parse(text: string): unknown {
    return JSON.parse(text);
  }
}
