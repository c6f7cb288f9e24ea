import { layered } from "app/layer/layered";
import { DataContainer } from "zui/core/DataContainer";

/** A layer that holds what it is given. */
export class LayerView extends layered(DataContainer) {}
