import { readXml } from "zcore/util/readXml";
import { DocumentLoader } from "zloader/DocumentLoader";

export class XmlLoader<T = Document> extends DocumentLoader<Document, T> {
  protected parse(text: string): Document {
    return readXml(text);
  }
}
