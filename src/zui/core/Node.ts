import { report } from "zcore/report";
import { Signal1, type Listener } from "zsignal/Signal";
import { Slot } from "zsignal/Slot";
import { Validator } from "zui/core/Validator";

/** The names of the properties that changed, each with true. */
export type Changed<T = object> = { readonly [K in keyof T]?: boolean };

type Values = Record<string, unknown>;

interface Binding {
  readonly properties: readonly string[];
  readonly follow: () => void;
}

/**
 * Base of every object with observed properties. A setter only records the change; the shared validator
 * hands the node all changes of a frame together, in one call of `change`.
 */
export class Node {
  static readonly validator = new Validator();

  /** The names of the class's observed properties, and their first values, in the same order. */
  declare propertyNames: readonly string[];
  declare firstValues: readonly unknown[];
  /** This node's values. While nothing has changed, they are the very list that was delivered last. */
  values: readonly unknown[];
  private delivered: readonly unknown[];
  /** Properties to flag even if their values are unchanged. */
  private invalidated: string[] | null = null;
  /** Whether no change is pending. */
  valid = true;
  private bindings: Binding[] | null = null;
  private states: Map<string, Values> | null = null;
  private signal: Signal1<Changed> | null = null;
  private pass = 0;
  private rounds = 0;

  constructor() {
    this.values = this.delivered = this.firstValues;
  }

  /** Announces the changes as `change` delivers them. */
  get changed(): Signal1<Changed> {
    return (this.signal ??= new ChangeSignal());
  }

  getInitialValue(property: string): unknown {
    return this.firstValues[this.placeOf(property)] ?? null;
  }

  /** The value as it was set, whatever a getter makes of it. */
  getStoredValue(property: string): unknown {
    const place = this.placeOf(property);
    return place < 0 ? (this as unknown as Values)[property] : this.values[place];
  }

  /** The value from before the pending change, null when none is pending. */
  getPreviousValue(property: string): unknown {
    const place = this.placeOf(property);
    const before = this.delivered[place];
    return equal(before, this.values[place]) ? null : before;
  }

  /** The properties that differ from their first values. */
  getChangedValues(): Changed {
    const { propertyNames, firstValues, values } = this;
    const differing = propertyNames.filter((_, place) => !equal(values[place], firstValues[place]));
    return Object.fromEntries(differing.map((property) => [property, true]));
  }

  /** The node whose changes are delivered before this one's. */
  get leader(): Node | null {
    return null;
  }

  /** Whether one of the properties is flagged or has another value. Both lists name the same properties. */
  protected willChange(properties: readonly string[], places: readonly number[]): boolean {
    const { values, delivered, invalidated } = this;
    if (invalidated?.some((property) => properties.includes(property))) return true;
    return values !== delivered && places.some((place) => !equal(values[place], delivered[place]));
  }

  /** Delivers this node's pending changes now. */
  validate(): void {
    if (this.valid) return;
    this.valid = true;
    const { delivered, values, propertyNames, invalidated } = this;
    const changed: Record<string, boolean> = {};
    let any = false;
    if (values !== delivered) {
      this.delivered = values;
      for (let i = 0; i < values.length; i++)
        if (!equal(values[i], delivered[i])) changed[propertyNames[i]!] = any = true;
    }
    if (invalidated) {
      this.invalidated = null;
      for (const property of invalidated) changed[property] = any = true;
    }
    if (!any) return;
    if (this.bindings)
      for (const { properties, follow } of this.bindings)
        if (properties.some((property) => changed[property])) attempt(follow);
    this.change(changed);
  }

  /** Records that the property with this place takes a new value. Its setter calls it. */
  changeValue(place: number, value: unknown): void {
    if (equal(this.values[place], value)) return;
    this.invalidate();
    if (this.values === this.delivered) this.values = this.values.slice();
    (this.values as unknown[])[place] = value;
  }

  /** Gives a new node its own value of a property, which counts as no change. */
  protected preset<K extends string & keyof this>(property: K, value: this[K]): void {
    const place = this.placeOf(property);
    const unchanged = this.values === this.delivered;
    this.delivered = replace(this.delivered, place, value);
    this.values = unchanged ? this.delivered : replace(this.values, place, value);
  }

  /** Flags the property for the next `change`, even if its value is unchanged. */
  invalidateProperty(property: string): void {
    this.invalidate();
    const { invalidated } = this;
    if (!invalidated) this.invalidated = [property];
    else if (!invalidated.includes(property)) this.invalidated = [...invalidated, property];
  }

  invalidate(): void {
    if (!this.valid) return;
    this.valid = false;
    Node.validator.invalidate(this);
  }

  /** Receives the changes of a frame. Subclasses write the page here, after the base has done its part. */
  change(changed: Changed<this>): void {
    this.signal?.dispatch(changed);
  }

  /** Keeps a property of another object equal to this node's. */
  bindValue(property: string & keyof this, target: object, targetProperty: string): void {
    const follow = () => {
      (target as Values)[targetProperty] = this.getStoredValue(property);
    };
    this.whenChanged([property], follow);
    follow();
  }

  /** Calls the listener for as long as the node lives, whenever one of the properties has changed. */
  whenChanged(properties: readonly (string & keyof this)[], listener: () => void): void {
    (this.bindings ??= []).push({ properties, follow: listener });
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
    this.rounds = this.roundsIn(pass) + 1;
    this.pass = pass;
    return this.rounds;
  }

  /** How often the pass has reached this node so far. */
  roundsIn(pass: number): number {
    return this.pass === pass ? this.rounds : 0;
  }

  private placeOf(property: string): number {
    return this.propertyNames.indexOf(property);
  }
}
Node.prototype.propertyNames = [];
Node.prototype.firstValues = [];

/** A listener that throws is reported: the others still hear of the change, and the node draws it. */
class ChangeSignal extends Signal1<Changed> {
  protected override createSlot(listener: Listener<[Changed]>, once: boolean, priority: number) {
    return new ChangeSlot(this, listener, once, priority);
  }
}

class ChangeSlot extends Slot<[Changed]> {
  override execute(changed: Changed): void {
    attempt(() => super.execute(changed));
  }
}

/** Calls the listener, and reports an error in it. */
function attempt(listen: () => void): void {
  try {
    listen();
  } catch (error) {
    report(error);
  }
}

function replace(values: readonly unknown[], place: number, value: unknown): readonly unknown[] {
  const copy = values.slice();
  copy[place] = value;
  return copy;
}

/** Compares texts, numbers and flags by value, where null and undefined are equal, and everything else by identity. */
function equal(a: unknown, b: unknown): boolean {
  return a === b || (a == null && b == null) || (a !== a && b !== b);
}
