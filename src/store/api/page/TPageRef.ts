import { TEntity } from "app/model/TEntity";
import { StaticPaths } from "store/api/page/StaticPaths";

/** A page in the site map: its id, and the paths that lead to it, as a template like "/movie/{id}". */
export class TPageRef extends TEntity {
  /** Null only for the root. */
  parent: TPageRef | null = null;
  /** In the order in which the template has them. */
  paramNames: readonly string[] = [];
  pathRegex: RegExp | null = null;
  private template = "";

  get path(): string {
    return this.template;
  }

  set path(template: string) {
    const segments = segmentsOf(template);
    const pattern = segments.map((segment) => (isParameter(segment) ? "([^?&#/]+)" : segment)).join("/");
    this.template = template;
    this.pathRegex = new RegExp(`^/${pattern}$`, "i");
    this.paramNames = segments.filter(isParameter).map(nameOf);
  }

  get hasParams(): boolean {
    return this.paramNames.length > 0;
  }

  /** The parameters in a path, by their names in the template; none if the path leads to another page. */
  pathParameters(path: string): Map<string, string> {
    const [, ...values] = this.pathRegex?.exec(path) ?? [];
    return new Map(values.map((value, i) => [this.paramNames[i]!, StaticPaths.decode(value)]));
  }

  /** Parameters without a value stay as the template has them. */
  buildPath(params: ReadonlyMap<string, string>): string {
    if (!this.hasParams) return this.path;
    const fill = (segment: string) => {
      const value = isParameter(segment) ? params.get(nameOf(segment)) : undefined;
      return value === undefined ? segment : StaticPaths.encode(value);
    };
    return `/${segmentsOf(this.path).map(fill).join("/")}`;
  }

  override toString(): string {
    return `Page id: ${this.id} path:${this.path}`;
  }
}

const segmentsOf = (template: string) => template.replace(/^\//, "").split("/");
const isParameter = (segment: string) => segment.startsWith("{");
const nameOf = (parameter: string) => parameter.slice(1, -1);
