import { trackingEvent } from "vast/data/tracking";
import { parseVast } from "vast/service/VastXmlParser";
import { childrenNamed, nameOf, readChildren, textOf } from "vast/util/elements";
import { toBool, toDecimal, toTime, toWhole } from "vast/util/XSD";
import {
  AdBreak,
  AdSource,
  BreakType,
  TemplateType,
  TimeOffset,
  TrackingEventType,
  Vmap,
} from "vmap/data/Vmap";
import { VmapError } from "vmap/VmapError";
import { valueNamed } from "zcore/Enum";
import { set } from "zcore/set";

const VERSION = 1;
/** The prefix of element names, which they may lack. */
const PREFIX = "vmap:";

const breakTypes = {
  linear: BreakType.Linear,
  nonlinear: BreakType.NonLinear,
  display: BreakType.Display,
};

const eventTypes = {
  breakStart: TrackingEventType.BreakStart,
  breakEnd: TrackingEventType.BreakEnd,
  error: TrackingEventType.Error,
};

/** Reads a schedule of ad breaks. A single thing that it can't read makes it throw. */
export function parseVmap(root: Element): Vmap {
  if (nameOf(root, PREFIX) !== "VMAP") throw new VmapError(1000);
  const vmap = new Vmap();
  vmap.version = toDecimal(root.getAttribute("version"));
  if ((vmap.version ?? 0) > VERSION) throw new VmapError(1001);
  for (const child of root.children) {
    const name = nameOf(child, PREFIX);
    if (name === "AdBreak") vmap.adBreaks.push(parseAdBreak(child));
    else if (name !== "Extensions") throw new VmapError(1002, child.tagName);
  }
  return vmap;
}

function parseAdBreak(element: Element): AdBreak {
  const adBreak = set(new AdBreak(), {
    id: element.getAttribute("breakId"),
    type: parseBreakType(element.getAttribute("breakType")),
    timeOffset: parseTimeOffset(element.getAttribute("timeOffset")),
    repeatAfter: toTime(element.getAttribute("repeatAfter")),
  });
  readChildren(
    element,
    {
      AdSource: (child) => (adBreak.adSource = parseAdSource(child)),
      TrackingEvents: (child) => {
        for (const event of childrenNamed(child, "Tracking", PREFIX)) {
          const type = valueNamed(eventTypes, event.getAttribute("event") ?? "");
          adBreak.trackingEvents.push(trackingEvent(type, textOf(event)));
        }
      },
      Extensions: (child) => {
        for (const extension of childrenNamed(child, "Extension", PREFIX))
          adBreak.extensions.push({
            type: extension.getAttribute("type"),
            extension: extension.firstElementChild,
          });
      },
    },
    PREFIX,
  );
  return adBreak;
}

function parseTimeOffset(text: string | null): TimeOffset | null {
  if (text === "start") return TimeOffset.Start;
  if (text === "end") return TimeOffset.End;
  const [make, value] = text?.startsWith("#")
    ? [TimeOffset.Position, toWhole(text.slice(1))]
    : text?.includes("%")
      ? [TimeOffset.Percentage, toWhole(text)]
      : [TimeOffset.Time, toTime(text)];
  return value === null ? null : make(value);
}

function parseBreakType(text: string | null): BreakType | null {
  if (text === null) return null;
  const types = text.split(",").map((part) => {
    const type = valueNamed(breakTypes, part.toLowerCase());
    if (!type) throw new VmapError(1002, part);
    return type;
  });
  return types.length > 1 ? BreakType.Complex(types) : types[0]!;
}

function parseAdSource(element: Element): AdSource {
  const source = new AdSource();
  source.id = element.getAttribute("id");
  source.allowMultipleAds = toBool(element.getAttribute("allowMultipleAds")) !== false;
  source.followRedirects = toBool(element.getAttribute("followRedirects"));
  const parseDocument = (child: Element) => (source.vast = parseVast(child));
  readChildren(
    element,
    {
      VASTData: parseDocument,
      VASTAdData: parseDocument,
      CustomAdData: (child) => {
        source.templateType = parseTemplateType(child);
        source.customData = textOf(child);
      },
      AdTagURI: (child) => {
        source.templateType = parseTemplateType(child);
        source.uri = textOf(child) || null;
      },
    },
    PREFIX,
  );
  return source;
}

function parseTemplateType(element: Element): TemplateType | null {
  const type = element.getAttribute("templateType");
  switch (type) {
    case null:
      return null;
    case "vast1":
      return TemplateType.Vast1;
    case "vast2":
      return TemplateType.Vast2;
    case "vast3":
      return TemplateType.Vast3;
    default:
      return TemplateType.Custom(type);
  }
}
