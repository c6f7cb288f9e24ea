import { FormatException } from "zcore/exception/Exception";
import { DocumentLoader } from "zloader/DocumentLoader";

export class XmlLoader<T = Document> extends DocumentLoader<Document, T> {
  protected parse(text: string): Document {
    const document = new DOMParser().parseFromString(text, "text/xml");
    const error = document.querySelector("parsererror");
    if (error) throw new FormatException(error.textContent);
    return document;
  }
}
