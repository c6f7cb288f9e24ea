import type { Entity } from "app/model/Entity";
import { StateEntity } from "app/model/StateEntity";
import { ViewEntity } from "app/model/ViewEntity";
import { Exception } from "zcore/exception/Exception";
import type { CollectionEventType } from "zdata/ListEvent";
import { Stack } from "zdata/Stack";
import type { Event } from "zsignal/EventSignal";

/**
 * What a layer can show, and what it shows: entities registered by id, and a stack whose top is visible.
 * An enumeration value and its name are the same id.
 */
export class StackModel<T extends Entity> {
  readonly stack = new Stack<T>();
  private readonly members = new Map<string, T>();

  /** The top of the stack. */
  get active(): T | null {
    return this.stack.isEmpty() ? null : this.stack.peek();
  }

  register(entity: T, replace = false): void {
    const id = String(entity.id);
    if (!replace && this.members.has(id)) throw new Exception(`Type already registered [${id}]`);
    this.members.set(id, entity);
  }

  /** The registered entity, or a copy of it where each use has its own. */
  get(id: unknown): T | null {
    const member = this.members.get(String(id)) ?? null;
    return member instanceof ViewEntity && !member.singleton ? member.copy() : member;
  }

  has(id: unknown): boolean {
    return this.members.has(String(id));
  }

  remove(id: unknown): boolean {
    return this.members.delete(String(id));
  }

  stackContains(entity: T): boolean {
    return this.stack.contains(entity);
  }

  push(entity: T): void {
    this.stack.push(entity);
  }

  pop(): void {
    if (!this.stack.isEmpty()) this.stack.pop();
  }

  /** Shows the entity alone: goes back to it, or puts it in place of all others. */
  reset(entity: T): void {
    if (this.stackContains(entity)) this.popTo(entity);
    else {
      this.stack.clear();
      this.push(entity);
    }
  }

  /** Goes back to the entity if it is on the stack, else pushes it. */
  moveTo(entity: T): void {
    if (this.stackContains(entity)) this.popTo(entity);
    else this.push(entity);
  }

  popTo(entity: T): void {
    if (this.stack.isEmpty()) return;
    if (!this.stackContains(entity)) throw new Exception(`Type not in stack [${String(entity.id)}]`);
    this.stack.popToValue(entity);
  }

  /** From now on, clears the view state of entities that leave the stack. */
  autoClearPoppedState(): void {
    this.stack.changed.add(clearPoppedState);
  }
}

function clearPoppedState({ type }: Event<CollectionEventType>): void {
  if (type.name === "Add") return;
  for (const entity of type.values) if (entity instanceof StateEntity) entity.clearState();
}
