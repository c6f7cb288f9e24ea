import { isEnumValue, same, type EnumValue } from "zcore/Enum";
import type { Class, Constructor } from "zcore/Type";
import type { Injector } from "zinject/Injector";

interface TriggeredCommand {
  /** Where the command has this field, it takes the trigger. */
  trigger?: unknown;
  execute(): void;
}
type CommandClass = Constructor<TriggeredCommand>;

/** A text, the value of an enumeration, or a class for all its instances. */
type Trigger = string | EnumValue | Class;

/** Runs the commands that are mapped to a trigger, in the order in which they were mapped. */
export class TriggerMap {
  private routes: readonly (readonly [trigger: unknown, command: CommandClass])[] = [];

  constructor(private readonly injector: Injector) {}

  map(trigger: Trigger, command: CommandClass): void {
    if (!isTrigger(trigger)) throw new Error(`Mapping type ${typeof trigger} is not supported.`);
    this.add(trigger, command);
  }

  unmap(trigger: Trigger, command: CommandClass): void {
    if (!isTrigger(trigger)) throw new Error(`Unmapping type ${typeof trigger} is not supported.`);
    this.remove(trigger, command);
  }

  dispatch(trigger: string | object): void {
    this.run(isTrigger(trigger) ? trigger : trigger.constructor, trigger);
  }

  /** Maps a command to this object alone, not to its class. */
  mapInstance(trigger: object, command: CommandClass): void {
    this.add(checkedObject(trigger), command);
  }

  unmapInstance(trigger: object, command: CommandClass): void {
    this.remove(checkedObject(trigger), command);
  }

  dispatchInstance(trigger: object): void {
    this.run(checkedObject(trigger), trigger);
  }

  private add(key: unknown, command: CommandClass): void {
    this.routes = [...this.routes, [key, command]];
  }

  private remove(key: unknown, command: CommandClass): void {
    const first = this.routes.find(([trigger, mapped]) => same(trigger, key) && mapped === command);
    this.routes = this.routes.filter((route) => route !== first);
  }

  private run(key: unknown, trigger: unknown): void {
    for (const [mapped, commandClass] of this.routes) {
      if (!same(mapped, key)) continue;
      const command = this.injector.instantiate(commandClass);
      if ("trigger" in command) command.trigger = trigger;
      command.execute();
    }
  }
}

function isTrigger(value: unknown): value is Trigger {
  return typeof value === "string" || typeof value === "function" || isEnumValue(value);
}

function checkedObject(trigger: unknown): object {
  if (Object(trigger) !== trigger) throw new Error(`Trigger ${String(trigger)} is not an object.`);
  return trigger as object;
}
