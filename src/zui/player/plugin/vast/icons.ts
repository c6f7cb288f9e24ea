import type { Icon, IconPosition } from "vast/data/creatives";
import { hasScheme } from "zcore/net/hasScheme";
import { set } from "zcore/set";
import type { Display } from "zui/display/Display";
import { Image } from "zui/display/Image";
import { Rectangle } from "zui/display/Rectangle";
import { ScaleMode } from "zui/display/ScaleMode";
import { Text } from "zui/display/Text";
import { NonLinearType, TNonLinear } from "zui/player/media/TNonLinear";
import { trackIcon } from "zui/player/plugin/vast/tracking";

/** Makes what is shown for an icon, in its place above the film. */
export function toNonLinear(icon: Icon): TNonLinear {
  const rect = set(new Rectangle(), { width: icon.width ?? 0, height: icon.height ?? 0 });
  place(rect, icon.xPosition);
  place(rect, icon.yPosition, "y");
  const media = set(new TNonLinear(icon, icon.program), {
    startTime: icon.offset ?? 0,
    duration: icon.duration,
    clickThrough: icon.clickThrough?.uri ?? null,
    rect,
  });
  media.nonLinearType = fill(rect, icon);
  trackIcon(media, icon.trackingEvents);
  return media;
}

function place(rect: Display, position: IconPosition | null, axis: "x" | "y" = "x"): void {
  if (position?.name === "Pixels") rect[axis] = position.pixels;
  else if (axis === "x" && position?.name === "Left") rect.left = 0;
  else if (axis === "x" && position?.name === "Right") rect.right = 0;
  else if (axis === "y" && position?.name === "Top") rect.top = 0;
  else if (axis === "y" && position?.name === "Bottom") rect.bottom = 0;
}

function fill(rect: Rectangle, { staticResource, iframeResource, htmlResource }: Icon): NonLinearType {
  if (staticResource) {
    const type = staticResource.creativeType?.toLowerCase() ?? "";
    if (!type.startsWith("image")) return refuse(rect, type);
    const { width, height } = rect;
    rect.addChild(new Image(), {
      width,
      height,
      autoSize: false,
      scaleMode: ScaleMode.FIT,
      url: staticResource.uri,
    });
    return NonLinearType.Image;
  }
  if (iframeResource !== null) {
    if (!hasScheme(iframeResource)) return refuse(rect, "IFrame");
    addFrame(rect, { src: iframeResource });
    return NonLinearType.IFrame;
  }
  if (htmlResource === null) return NonLinearType.None;
  addFrame(rect, { srcdoc: htmlResource });
  return NonLinearType.Html;
}

/** Shows foreign content in a frame of its own: it runs no scripts, and reaches neither the app nor the device. */
function addFrame(rect: Rectangle, content: Partial<HTMLIFrameElement>): void {
  const frame = document.createElement("iframe");
  frame.setAttribute("sandbox", "");
  // Touches go to the icon, not into the frame.
  frame.style.cssText = `border: 0; pointer-events: none; width: ${rect.width}px; height: ${rect.height}px`;
  rect.element.append(Object.assign(frame, content));
}

function refuse(rect: Rectangle, kind: string): NonLinearType {
  rect.addChild(new Text(), { centerX: 0.5, centerY: 0.5, value: `${kind} icon not supported` });
  return NonLinearType.Unsupported(kind);
}
