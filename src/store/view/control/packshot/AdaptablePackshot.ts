import type { ImageType } from "store/api/util/ImageType";
import type { DataComponent } from "zui/core/DataComponent";

/** A tile whose row says how it looks. A row sets shape and size before it hands over the item. */
export interface AdaptablePackshot extends DataComponent {
  /** Null for the shape that suits the item. */
  imageType: ImageType | null;
  /** Sets the tile's size. A width or height that isn't above 0 follows from the shape. */
  setFixedSize(width: number, height: number): void;
}

export function isAdaptable(view: DataComponent): view is AdaptablePackshot {
  return "setFixedSize" in view;
}
