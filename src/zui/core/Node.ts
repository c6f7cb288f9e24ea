import { Signal1 } from "zsignal/Signal";
import { Validator } from "zui/core/Validator";

/** The names of the properties that changed, each with true. */
export type Changed<T = object> = { readonly [K in keyof T]?: boolean };

type Values = Record<string, unknown>;

interface Binding {
  readonly property: string;
  readonly target: object;
  readonly targetProperty: string;
}

/** Under this name a node keeps the value of an observed property; its prototype keeps the first one. */
export function stored(property: string): string {
  return `_${property}`;
}

/** What a property invalidated by name is compared with: it equals nothing. */
const NEVER = Symbol("never");

/** A property that has changed since the last `change`, with its value from before that. */
interface Pending {
  readonly property: string;
  /** The property's value is kept under this. */
  readonly key: string;
  value: unknown;
}

/**
 * Base of every object with observed properties. A setter only records the change; the shared validator
 * hands the node all changes of a frame together, in one call of `change`.
 */
export class Node {
  static readonly validator = new Validator();

  /** Null while nothing is. */
  private pending: Pending[] | null = null;
  private bindings: Binding[] | null = null;
  private states: Map<string, Values> | null = null;
  private signal: Signal1<Changed> | null = null;
  private pass = 0;
  private rounds = 0;

  get valid(): boolean {
    return this.pending === null;
  }

  /** Announces the changes as `change` delivers them. */
  get changed(): Signal1<Changed> {
    return (this.signal ??= new Signal1<Changed>());
  }

  getInitialValue(property: string): unknown {
    let prototype = Object.getPrototypeOf(this) as Values;
    const key = stored(property);
    while (key in prototype && !Object.hasOwn(prototype, key))
      prototype = Object.getPrototypeOf(prototype) as Values;
    return prototype[key] ?? null;
  }

  /** The value from before the pending change, null when none is pending. */
  getPreviousValue(property: string): unknown {
    return this.pending?.find((pending) => pending.property === property)?.value ?? null;
  }

  /** The properties that differ from their first values. */
  getChangedValues(): Changed {
    const differing: Record<string, boolean> = {};
    for (const key of Object.keys(this)) {
      const property = key.slice(1);
      if (key.startsWith("_") && !equal((this as unknown as Values)[key], this.getInitialValue(property)))
        differing[property] = true;
    }
    return differing;
  }

  /** Delivers this node's pending changes now. */
  validate(): void {
    const { pending } = this;
    if (!pending) return;
    this.pending = null;
    const changed: Record<string, boolean> = {};
    let any = false;
    for (const { property, key, value } of pending) {
      if (value !== NEVER && equal(value, (this as unknown as Values)[key])) continue;
      changed[property] = any = true;
    }
    if (!any) return;
    if (this.bindings)
      for (const binding of this.bindings) if (changed[binding.property]) this.follow(binding);
    this.change(changed);
  }

  /**
   * Records that a property takes a new value, and tells whether it is another one. Setters call it.
   * Overrides hand the key on, which the property is kept under.
   */
  changeValue(property: string, value: unknown, key = stored(property)): boolean {
    const values = this as unknown as Values;
    const current = values[key];
    if (equal(current, value)) return false;
    this.remember(property, key, current);
    values[key] = value;
    return true;
  }

  /** Gives a new node its own value of a property, which counts as no change. */
  protected preset<K extends string & keyof this>(property: K, value: this[K]): void {
    (this as unknown as Values)[stored(property)] = value;
  }

  /** Flags the property for the next `change`, whatever its value. */
  invalidateProperty(property: string): void {
    this.remember(property, "", NEVER);
  }

  invalidate(): void {
    if (this.pending) return;
    this.pending = [];
    Node.validator.invalidate(this);
  }

  /** Receives the changes of a frame. Subclasses write the page here, after the base has done its part. */
  change(changed: Changed<this>): void {
    this.signal?.dispatch(changed);
  }

  /** Keeps a property of another object equal to this node's. */
  bindValue(property: string & keyof this, target: object, targetProperty: string): void {
    const binding = { property, target, targetProperty };
    (this.bindings ??= []).push(binding);
    this.follow(binding);
  }

  /** The value that the property takes in the named state. */
  setValueState<K extends string & keyof this>(state: string, property: K, value: this[K]): void {
    this.states ??= new Map();
    const values = this.states.get(state) ?? {};
    values[property] = value;
    this.states.set(state, values);
  }

  setState(state: string): void {
    const values = this.states?.get(state);
    if (values) Object.assign(this, values);
  }

  /** How often the running pass has reached this node, this time included. */
  countRound(pass: number): number {
    this.rounds = this.pass === pass ? this.rounds + 1 : 1;
    this.pass = pass;
    return this.rounds;
  }

  /** Keeps the value from before the first change. */
  private remember(property: string, key: string, value: unknown): void {
    if (!this.pending) this.invalidate();
    const pending = this.pending!;
    for (const known of pending) {
      if (known.property !== property) continue;
      if (value === NEVER) known.value = NEVER;
      return;
    }
    pending.push({ property, key, value });
  }

  private follow({ property, target, targetProperty }: Binding): void {
    (target as Values)[targetProperty] = (this as unknown as Values)[stored(property)];
  }
}

/** By value for texts, numbers and flags, where null and absent are one; by identity for the rest. */
function equal(a: unknown, b: unknown): boolean {
  return a === b || (a == null && b == null) || (a !== a && b !== b);
}
