import { ContextBaseSmall } from "vantori/context/ContextBaseSmall";
import { serviceClient } from "zxol/ContextBuilder";

/** The product with the service client behind it. */
export class DefaultContext extends ContextBaseSmall {
  protected override registerContextBuilders(): void {
    this.add(...serviceClient);
  }
}
