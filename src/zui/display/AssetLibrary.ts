import { Param } from "ztask/target/Param";
import { AssetLibraryLoader } from "zui/display/AssetLibraryLoader";

/** A part of a sheet. The frames of an animation stand side by side to its right. */
export interface AssetPart {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly frames: number;
}

/** A packaged picture under its file name, in the size in which it is shown. */
export interface Asset {
  readonly id: string;
  readonly width: number;
  readonly height: number;
  readonly parts: readonly AssetPart[];
}

/** The pictures that come with the app. */
export class AssetLibrary {
  basePath = Param.isAvailable ? `${Param.get("baseUrl")}asset/${Param.get("variant")}/` : "asset/";
  subPath: string | null = null;
  private readonly assets = new Map<string, Asset>();

  /** Reads a manifest of the packaged pictures. */
  load(name: string): AssetLibraryLoader {
    const loader = new AssetLibraryLoader(this.resolveURI(`${name}.json`), this);
    loader.load();
    return loader;
  }

  getAsset(id: string): Asset | null {
    return this.assets.get(id) ?? null;
  }

  set(id: string, asset: Asset): void {
    this.assets.set(id, asset);
  }

  getAssetPart(asset: Asset, part: string): AssetPart | null {
    return asset.parts.find(({ id }) => id === part) ?? null;
  }

  /** The address of a packaged file. */
  resolveURI(id: string): string {
    return this.basePath + (this.subPath ? `${this.subPath}/` : "") + id;
  }
}
