import { StateEntity } from "app/model/StateEntity";
import type { EnumValue } from "zcore/Enum";
import type { Constructor } from "zcore/Type";
import type { DataComponent } from "zui/core/DataComponent";

/** What a layer can show: a kind of thing with the class of its view. Its id is the kind's name. */
export class ViewEntity<V extends DataComponent = DataComponent> extends StateEntity<string> {
  /** The view's data. */
  data: unknown = null;

  /** @param singleton whether this one entity serves every use, or each use gets a copy */
  constructor(
    readonly type: EnumValue,
    readonly view: Constructor<V>,
    readonly singleton = true,
  ) {
    super(type.name, type.name);
  }

  /** A copy of the entity with an empty state. */
  copy(): this {
    const Type = this.constructor as new (...made: ConstructorParameters<typeof ViewEntity<V>>) => this;
    return Object.assign(new Type(this.type, this.view, this.singleton), this, { state: {} });
  }
}
