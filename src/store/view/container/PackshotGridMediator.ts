import { CategoryListMediator } from "store/view/container/CategoryListMediator";
import { PAGE_SIZE, type PackshotGrid } from "store/view/container/PackshotGrid";

export class PackshotGridMediator extends CategoryListMediator<PackshotGrid> {
  protected override get pageSize(): number {
    return PAGE_SIZE;
  }
}
