import { Timer } from "zcore/util/Timer";
import { ImageLoader } from "zloader/ImageLoader";
import { JsonLoader } from "zloader/JsonLoader";
import { LoaderBase } from "zloader/LoaderBase";
import { LoaderQueue } from "zloader/LoaderQueue";
import type { Asset, AssetLibrary, AssetPart } from "zui/display/AssetLibrary";

/** A packaged picture as a manifest names it: what a part leaves out follows from its sheet. */
interface AssetRecord {
  readonly id: string;
  readonly width: number;
  readonly height: number;
  readonly parts?: readonly PartRecord[];
}
type PartRecord = Pick<AssetPart, "id"> & Partial<AssetPart>;

/** Milliseconds that the pictures may take. They come from the device itself; a later one shows as soon as it is there. */
const PATIENCE = 1000;

/**
 * Fills a library from a manifest, and has the web view fetch the pictures. It completes when they are there, or when
 * one of them takes too long.
 */
export class AssetLibraryLoader extends LoaderBase<readonly Asset[]> {
  private readonly manifest = new JsonLoader<readonly Asset[]>();
  private pictures: LoaderQueue | null = null;

  constructor(
    url: string,
    private readonly library: AssetLibrary,
  ) {
    super(url);
    this.manifest.parseData = (records) => (records as AssetRecord[]).map(toAsset);
    this.manifest.loaded.add(({ type }) => {
      if (type.name === "Fail") this.loaderFail(type.error);
      if (type.name === "Complete") this.fill(this.manifest.content as readonly Asset[]);
    });
  }

  protected loaderLoad(): void {
    this.manifest.url = this.url;
    this.manifest.load();
  }

  protected loaderCancel(): void {
    this.manifest.cancel();
    this.pictures?.cancel();
  }

  private fill(assets: readonly Asset[]): void {
    this.content = assets;
    const pictures = new LoaderQueue();
    for (const asset of assets) {
      this.library.set(asset.id, asset);
      pictures.add(new ImageLoader(this.library.resolveURI(asset.id)));
    }
    pictures.loaded.add(({ type }) => {
      if (type.name === "Complete") this.loaderComplete();
    });
    this.pictures = pictures;
    pictures.load();
    Timer.runOnce(() => {
      if (pictures.loading) this.loaderComplete();
    }, PATIENCE);
  }
}

function toAsset({ id, width, height, parts = [] }: AssetRecord): Asset {
  const toPart = (part: PartRecord, index: number): AssetPart => {
    const frames = part.frames || 1;
    const strip = part.width || Math.trunc(width / parts.length);
    const partWidth = Math.trunc(strip / frames);
    const { x = index * partWidth, y = 0 } = part;
    return { id: part.id, x, y, width: partWidth, height: part.height || height, frames };
  };
  return { id, width, height, parts: parts.map(toPart) };
}
