import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Skin } from "zui/core/Skin";

/** Has a component for each of its items, made by its factory, in a line that scrolls. */
export abstract class ItemContainer extends DataContainer {
  factory = new ComponentFactory(DataComponent);

  constructor(skin: Skin | null = null) {
    super(skin);
    this.layout.enabled = this.scroller.enabled = true;
  }

  override addComponentAt(component: DataComponent, index: number): void {
    super.addComponentAt(component, index);
    // A button keeps its own role.
    if (component.element.hasAttribute("role")) return;
    component.role = "listitem";
    this.components.role = "list";
  }

  /** Shows each item in a component. Those already there are used again, whatever they showed before. */
  protected showItems(items: readonly unknown[]): void {
    items.forEach((item, i) => {
      let component = this.getComponentAt(i);
      if (!component) this.addComponent((component = this.createComponent(item)));
      this.updateComponent(component, item);
      if (i === this.selectedIndex) component.selected = true;
    });
    while (this.numComponents > items.length) this.removeComponentAt(this.numComponents - 1);
  }

  /** Makes the item's component: an empty one where the factory has no class for it. */
  protected createComponent(item: unknown): DataComponent {
    return this.factory.create(item) ?? new DataComponent();
  }

  protected updateComponent(component: DataComponent, item: unknown): void {
    this.factory.setData(component, item);
  }
}
