import { FormatException } from "zcore/exception/Exception";

/** Reads a document. The browser refuses one that uses prefixes without declaring them: this declares them for it. */
export function readXml(text: string): Document {
  const document = parse(text);
  const error = errorIn(document);
  if (error === null) return document;
  const mended = parse(declarePrefixes(text));
  if (errorIn(mended) !== null) throw new FormatException(error);
  return mended;
}

function parse(text: string): Document {
  return new DOMParser().parseFromString(text, "text/xml");
}

function errorIn(document: Document): string | null {
  return document.querySelector("parsererror")?.textContent ?? null;
}

/** Finds the first tag and its attributes, behind the declaration, comments and document type. */
const ROOT =
  /^((?:\s|<\?[^]*?\?>|<!--[^]*?-->|<!DOCTYPE[^[>]*(?:\[[^\]]*\]\s*)?>)*<[^\s/>]+)((?:"[^"]*"|'[^']*'|[^"'>])*)/;

function declarePrefixes(text: string): string {
  const used = new Set(
    Array.from(text.matchAll(/(?:<|\s)([a-z_][\w.-]*):[a-z_]/gi), ([, prefix]) => prefix!),
  );
  return text.replace(ROOT, (_, start: string, attributes: string) => {
    const missing = [...used].filter(
      (prefix) => !/^xml/i.test(prefix) && !new RegExp(`\\sxmlns:${prefix}\\s*=`).test(attributes),
    );
    return start + missing.map((prefix) => ` xmlns:${prefix}="urn:${prefix}"`).join("") + attributes;
  });
}
