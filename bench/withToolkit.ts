import { TMovie } from "../src/store/api/item/TMovie";
import { ImageResolver } from "../src/store/api/util/ImageResolver";
import { ImageType } from "../src/store/api/util/ImageType";
import { VantoriPackshotButton } from "../src/vantori/view/control/packshot/VantoriPackshotButton";
import { set } from "../src/zcore/set";
import { Node } from "../src/zui/core/Node";
import { AssetDisplay } from "../src/zui/display/AssetDisplay";
import { Display } from "../src/zui/display/Display";
import "../src/zui/display/DisplayRoot";
import { Lib } from "../src/zui/Lib";
import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

const bookmark = { id: "bookmark-icon-small", x: 1402, y: 142, width: 32, height: 32, frames: 1 };
AssetDisplay.library.set("theme.png", { id: "theme.png", width: 1595, height: 335, parts: [bookmark] });
AssetDisplay.library.basePath = "asset/mobile/";

/** The store's own tiles. */
export function makeWithToolkit(count: number, visit?: number): Tiles {
  resolvePictures(visit);
  const grid = new Display();
  grid.all = 0;
  Lib.display.addChild(grid);
  const tiles = Array.from({ length: count }, (_, i) => {
    const made = set(new VantoriPackshotButton(), { imageType: ImageType.Poster2x3, ...placeOf(i) });
    made.setFixedSize(tile.width, tile.height);
    made.data = filmOf(i);
    return grid.addChild(made);
  });
  Node.validator.validate();
  return {
    renew: (index, film) => (tiles[index]!.data = filmOf(film)),
    remove() {
      Lib.display.removeChild(grid);
      grid.destroy();
    },
  };
}

/** Sets the resolver in a function of its own: made beside the tiles, it would keep them alive. */
function resolvePictures(visit?: number) {
  const resolveImageUrl = ({ id }: { id: string }) => pictureOf(Number(id), visit);
  ImageResolver.resolver = {
    defaultAssetUrl: () => "",
    resolveImageUrl,
    resolveImageUrlWithAncestorFallback: resolveImageUrl,
  };
}

const filmOf = (film: number) => new TMovie(null, String(film), titleOf(film));
