/*
 * Turns the XML of an ad document into the data objects of ads, creatives and tracking events.
 * Parsing goes down the tree: for each element a function creates the object, reads the attributes
 * and passes readChildren a table of readers by tag name, which write into that object. Tables for
 * fields that several kinds share are built by helper functions and spread into the larger ones.
 * Numbers and times that can't be read become null, while a version out of range, a wrapper
 * without an address, a Flash file or an unknown event type throws and so ends the whole parse.
 */
import { Config } from "vast/Config";
import { Ad, type AdBase, InLine, type Pricing, PricingModel, VastResponse, Wrapper } from "vast/data/ads";
import {
  CompanionAd,
  CompanionRequiredType,
  Creative,
  DeliveryType,
  Icon,
  IconPosition,
  Linear,
  type MediaFile,
  NonLinear,
  NonLinearAds,
  type Resource,
  SkipOffset,
} from "vast/data/creatives";
import {
  type IdentifiableURI,
  type TClickTrackable,
  trackingEvent,
  TrackingEventType,
  type TTrackable,
  type TTrackingEvent,
} from "vast/data/tracking";
import { childrenNamed, readChildren, type Readers, textOf } from "vast/util/elements";
import { toBool, toDecimal, toTime, toWhole } from "vast/util/XSD";
import { VastError } from "vast/VastError";
import { valueNamed, valueWritten } from "zcore/Enum";
import { FormatException } from "zcore/exception/Exception";
import { set } from "zcore/set";
import { capitalize } from "zcore/util/Strings";

const FLASH = "application/x-shockwave-flash";

/** Reads an ad document, or the one inside the element. A single thing that it can't read makes it throw. */
export function parseVast(root: Element): VastResponse {
  // The root may be a VAST element itself or one that holds it. In the latter case the first one
  // inside is read.
  const element = childrenNamed(root, "VAST")[0] ?? root;
  const response = new VastResponse();
  // Read before the ads, so that a version out of range is what gets reported, whatever else is in
  // the document.
  response.version = parseVersion(element);
  const ads: Ad[] = [];
  readChildren(element, {
    Ad: (child) => ads.push(parseAd(child)),
    Error: (child) => (response.error = textOf(child)),
  });
  // A missing or unreadable sequence was set to 0, so it puts an ad in the buffet. Sequences need
  // not be without gaps, as they serve only for sorting.
  response.adPod = ads.filter(({ sequence }) => sequence > 0).sort(bySequence);
  response.adBuffet = ads.filter(({ sequence }) => sequence <= 0);
  return response;
}

function parseVersion(element: Element): number | null {
  // Drops the last part if there are at least two dots, so 2.0.1 becomes 2.0 and can be read as a
  // decimal. With one dot, as in 3.0, the text stays as it is.
  const text = (element.getAttribute("version") ?? "").replace(/(\..*)\.[^.]*$/, "$1");
  const version = toDecimal(text);
  // A missing or unreadable version is accepted, and the limits below are not applied to it.
  if (version === null) return null;
  if (version < Config.versionMin) throw new VastError(102, `${text} below min version`);
  // The upper limit is itself refused, unlike the lower one.
  if (version >= Config.versionMaxExclusive) throw new VastError(102, `${text} above max version`);
  return version;
}

function parseAd(element: Element): Ad {
  const ad = new Ad();
  ad.id = element.getAttribute("id");
  ad.sequence = toWhole(element.getAttribute("sequence")) ?? 0;
  readChildren(element, {
    InLine: (child) => (ad.inLine = parseInLine(child)),
    Wrapper: (child) => (ad.wrapper = parseWrapper(child)),
  });
  return ad;
}

function parseWrapper(element: Element): Wrapper {
  const wrapper = new Wrapper();
  // The three settings keep null apart from false: for null, the request goes by what the other
  // wrappers on the way say.
  wrapper.followAdditionalWrappers = toBool(element.getAttribute("followAdditionalWrappers"));
  wrapper.allowMultipleAds = toBool(element.getAttribute("allowMultipleAds"));
  wrapper.fallbackOnNoAd = toBool(element.getAttribute("fallbackOnNoAd"));
  readChildren(element, {
    ...adReaders(wrapper),
    VASTAdTagURI: (child) => (wrapper.uri = textOf(child)),
  });
  // The address is null only if there was no VASTAdTagURI element. Without one the wrapper leads
  // nowhere, and the whole document is refused, including its other ads.
  if (wrapper.uri === null) throw new VastError(300);
  return wrapper;
}

function parseInLine(element: Element): InLine {
  const ad = new InLine();
  readChildren(element, {
    ...adReaders(ad),
    AdTitle: (child) => (ad.adTitle = textOf(child)),
    Description: (child) => (ad.description = textOf(child)),
    Advertiser: (child) => (ad.advertiser = textOf(child)),
    Survey: (child) => ad.surveys.push(textOf(child)),
    Pricing: (child) => (ad.pricing = parsePricing(child)),
  });
  return ad;
}

/**
 * Gives the readers for what inline ads and wrappers have in common. They write into the ad passed
 * here, so the caller spreads them into its own table for that same object.
 */
function adReaders(ad: AdBase): Readers {
  return {
    AdSystem: (child) => {
      ad.adSystem = textOf(child);
      ad.adSystemVersion = child.getAttribute("version");
    },
    // Errors and impressions go into the same list and are told apart by type. Pushing directly
    // keeps repeated addresses within one document, as only appendEvents leaves them out.
    Error: (child) => ad.trackingEvents.push(trackingEvent(TrackingEventType.Error, textOf(child))),
    Impression: (child) => ad.trackingEvents.push(parseEvent(TrackingEventType.Impression, child)),
    Creatives: (child) => {
      ad.creatives.push(...childrenNamed(child, "Creative").map(parseCreative));
      // Sorted after each Creatives element, so the order holds even if there are several.
      // Creatives without a readable sequence count as 0 and come before those with 1 or more.
      ad.creatives.sort(bySequence);
    },
    // These are the elements themselves, with whatever they contain left unread.
    Extensions: (child) => ad.extensions.push(...childrenNamed(child, "Extension")),
  };
}

function parsePricing(element: Element): Pricing {
  return {
    value: toDecimal(textOf(element)),
    model: valueNamed(PricingModel, capitalize(element.getAttribute("model") ?? "")),
    currency: element.getAttribute("currency"),
  };
}

function parseCreative(element: Element): Creative {
  const creative = new Creative();
  creative.id = element.getAttribute("id");
  creative.sequence = toWhole(element.getAttribute("sequence")) ?? 0;
  creative.adId = element.getAttribute("AdID");
  // Only the first child element decides the kind, and later ones are ignored. If it is none of
  // the three, the creative is still returned, with no content.
  const content = element.firstElementChild;
  switch (content?.tagName) {
    case "Linear":
      creative.linear = parseLinear(content);
      break;
    case "CompanionAds": {
      const required = content.getAttribute("required");
      // Without the attribute the field stays null, but a word that names no value throws.
      if (required !== null) creative.companionRequired = valueWritten(CompanionRequiredType, required);
      // A CompanionAds element with nothing inside gives an empty list and not null, so the
      // creative still counts as one with companions.
      creative.companionAds = Array.from(content.children, parseCompanionAd);
      break;
    }
    case "NonLinearAds":
      creative.nonLinearAds = parseNonLinearAds(content);
      break;
    default:
  }
  return creative;
}

function parseLinear(element: Element): Linear {
  const linear = new Linear();
  // A percentage is kept as a share here, since the Duration child hasn't been read yet. Linear
  // multiplies the two when it is asked.
  linear.skipOffset = parseSkipOffset(element.getAttribute("skipoffset"));
  readChildren(element, {
    Duration: (child) => (linear.duration = toTime(textOf(child))),
    TrackingEvents: (child) => parseTrackingEvents(child, linear),
    AdParameters: (child) => (linear.adParameters = textOf(child)),
    VideoClicks: (child) =>
      readChildren(child, {
        ClickThrough: (click) => (linear.clickThrough = parseIdentifiableURI(click)),
        // Clicks join the list that also holds the playback events, and the getters of Linear find
        // them again by their type.
        ClickTracking: (click) => linear.trackingEvents.push(parseEvent(TrackingEventType.Click, click)),
        CustomClick: (click) => linear.trackingEvents.push(parseEvent(TrackingEventType.CustomClick, click)),
      }),
    MediaFiles: (child) => linear.mediaFiles.push(...childrenNamed(child, "MediaFile").map(parseMediaFile)),
    Icons: (child) => linear.icons.push(...childrenNamed(child, "Icon").map(parseIcon)),
  });
  return linear;
}

function parseSkipOffset(text: string | null): SkipOffset | null {
  const offset = parseOffset(text);
  // Tests the object and not its value, so an offset of 0 seconds isn't lost.
  if (!offset) return null;
  return offset.percent ? SkipOffset.OffsetPercent(offset.value) : SkipOffset.OffsetTime(offset.value);
}

/** A time in seconds, or a share of the whole. */
function parseOffset(text: string | null): { readonly percent: boolean; readonly value: number } | null {
  // The percent sign decides how the text is read: 25% gives the value 0.25, and 00:00:30 gives
  // 30. Both skip offsets and progress events go through here, so they accept the same forms.
  const percent = text?.includes("%") ?? false;
  const value = percent ? toDecimal(text) : toTime(text);
  return value === null ? null : { percent, value: percent ? value / 100 : value };
}

function parseMediaFile(element: Element): MediaFile {
  const text = (name: string) => element.getAttribute(name);
  const type = text("type");
  // One such file makes the parse fail, even if the ad has others that could be played.
  if (type === FLASH) throw new VastError(403, type);
  // No attribute gives null. With one, anything but streaming, in exactly this spelling, counts as
  // progressive.
  const delivery = text("delivery");
  return {
    uri: textOf(element),
    id: text("id"),
    delivery:
      delivery === null ? null : delivery === "streaming" ? DeliveryType.Streaming : DeliveryType.Progressive,
    type,
    width: toWhole(text("width")),
    height: toWhole(text("height")),
    codec: text("codec"),
    bitrate: toWhole(text("bitrate")),
    minBitrate: toWhole(text("minBitrate")),
    maxBitrate: toWhole(text("maxBitrate")),
    scalable: toBool(text("scalable")),
    maintainAspectRatio: toBool(text("maintainAspectRatio")),
    apiFramework: text("apiFramework"),
  };
}

function parseIcon(element: Element): Icon {
  const icon = set(new Icon(), {
    program: element.getAttribute("program"),
    xPosition: parseIconPosition(element.getAttribute("xPosition")),
    yPosition: parseIconPosition(element.getAttribute("yPosition")),
    offset: toTime(element.getAttribute("offset")),
    duration: toTime(element.getAttribute("duration")),
  });
  readChildren(element, {
    ...resourceReaders(element, icon),
    // Views are stored as ordinary events of the icon, which viewTrackings picks out by type.
    IconViewTracking: (child) =>
      icon.trackingEvents.push(trackingEvent(TrackingEventType.IconView, textOf(child))),
    // An icon's click elements lie one level deeper, inside IconClicks. Those of companions and
    // nonlinear ads are direct children, so there the same readers are spread into the outer
    // table.
    IconClicks: (child) => readChildren(child, clickReaders("Icon", icon)),
  });
  return icon;
}

function parseIconPosition(text: string | null): IconPosition | null {
  switch (text) {
    case "left":
      return IconPosition.Left;
    case "right":
      return IconPosition.Right;
    case "top":
      return IconPosition.Top;
    case "bottom":
      return IconPosition.Bottom;
    // Anything that isn't one of the four words is tried as a number of pixels, so 12 gives
    // Pixels(12). If that fails too, the position is null.
    default: {
      const pixels = toWhole(text);
      return pixels === null ? null : IconPosition.Pixels(pixels);
    }
  }
}

function parseCompanionAd(element: Element): CompanionAd {
  const whole = (name: string) => toWhole(element.getAttribute(name));
  // Width, height and the API framework are absent here because resourceReaders sets them.
  const companion = set(new CompanionAd(), {
    id: element.getAttribute("id"),
    expandedWidth: whole("expandedWidth"),
    expandedHeight: whole("expandedHeight"),
    assetWidth: whole("assetWidth"),
    assetHeight: whole("assetHeight"),
    adSlotId: element.getAttribute("adSlotID"),
  });
  readChildren(element, {
    ...resourceReaders(element, companion),
    ...clickReaders("Companion", companion),
    AltText: (child) => (companion.altText = textOf(child)),
    AdParameters: (child) => (companion.adParameters = textOf(child)),
    TrackingEvents: (child) => parseTrackingEvents(child, companion),
  });
  return companion;
}

function parseNonLinearAds(element: Element): NonLinearAds {
  const ads = new NonLinearAds();
  readChildren(element, {
    // These events stay on the container and aren't handed to the single ads in it.
    TrackingEvents: (child) => parseTrackingEvents(child, ads),
    NonLinear: (child) => ads.nonLinear.push(parseNonLinear(child)),
  });
  return ads;
}

function parseNonLinear(element: Element): NonLinear {
  const ad = set(new NonLinear(), {
    id: element.getAttribute("id"),
    expandedWidth: toWhole(element.getAttribute("expandedWidth")),
    expandedHeight: toWhole(element.getAttribute("expandedHeight")),
    scalable: toBool(element.getAttribute("scalable")),
    maintainAspectRatio: toBool(element.getAttribute("maintainAspectRatio")),
    minSuggestedDuration: toTime(element.getAttribute("minSuggestedDuration")),
  });
  readChildren(element, {
    ...resourceReaders(element, ad),
    ...clickReaders("NonLinear", ad),
    AdParameters: (child) => (ad.adParameters = textOf(child)),
  });
  return ad;
}

/**
 * Does two things: it sets the size and framework at once from the attributes, and returns readers
 * that fill in the resources later, when readChildren calls them. The resource must therefore
 * exist before the table is built.
 */
function resourceReaders(element: Element, resource: Resource): Readers {
  resource.width = toWhole(element.getAttribute("width"));
  resource.height = toWhole(element.getAttribute("height"));
  resource.apiFramework = element.getAttribute("apiFramework");
  return {
    StaticResource: (child) =>
      (resource.staticResource = { uri: textOf(child), creativeType: child.getAttribute("creativeType") }),
    IFrameResource: (child) => (resource.iframeResource = textOf(child)),
    HTMLResource: (child) => (resource.htmlResource = textOf(child)),
  };
}

/**
 * The tag names are put together from the kind, so Companion gives CompanionClickThrough and
 * CompanionClickTracking. An id on these elements isn't read, unlike on the clicks of a linear ad.
 */
function clickReaders(kind: string, target: TClickTrackable): Readers {
  return {
    [`${kind}ClickThrough`]: (child) => (target.clickThrough = { uri: textOf(child), id: null }),
    [`${kind}ClickTracking`]: (child) =>
      target.trackingEvents.push(trackingEvent(TrackingEventType.Click, textOf(child))),
  };
}

function parseTrackingEvents(element: Element, target: TTrackable): void {
  target.trackingEvents.push(...childrenNamed(element, "Tracking").map(parseTrackingEvent));
}

function parseTrackingEvent(element: Element): TTrackingEvent {
  // Checked before the type, so an empty element is reported as such even if its event is unknown.
  // It isn't a VastError, so a loader that calls the parser wraps it in the error its caller chose
  // for unreadable documents.
  if (!element.hasChildNodes()) throw new FormatException("Tracking without an address");
  const name = element.getAttribute("event") ?? "";
  const offset = element.getAttribute("offset");
  // Progress is the one event whose type carries a value, taken from the offset. Without an offset
  // the name goes the common way and is refused, as there is no plain Progress value.
  const type =
    capitalize(name) === "Progress" && offset !== null
      ? parseProgress(offset)
      : valueWritten(TrackingEventType, name);
  return trackingEvent(type, textOf(element));
}

/** The event at a time or share of the ad, or null if that can't be read. */
function parseProgress(text: string): TrackingEventType | null {
  // With null as its type the event remains in the list, but eventsOf doesn't find it. An
  // unreadable offset thus costs one event and not the document.
  const offset = parseOffset(text);
  if (!offset) return null;
  return offset.percent
    ? TrackingEventType.ProgressPercent(offset.value)
    : TrackingEventType.ProgressTime(offset.value);
}

function parseEvent(type: TrackingEventType, element: Element): TTrackingEvent {
  const { uri, id } = parseIdentifiableURI(element);
  return trackingEvent(type, uri, id);
}

function parseIdentifiableURI(element: Element): IdentifiableURI {
  return { uri: textOf(element), id: element.getAttribute("id") };
}

/**
 * Ascending. Sorting is stable, so items with equal sequences keep the order they have in the
 * document.
 */
const bySequence = (a: { sequence: number }, b: { sequence: number }) => a.sequence - b.sequence;
