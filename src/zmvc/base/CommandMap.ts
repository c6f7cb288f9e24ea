import type { Class, Constructor } from "zcore/Type";
import type { Injector } from "zinject/Injector";
import type { Command } from "zmvc/impl/Command";
import { Signal } from "zsignal/Signal";
import type { Slot } from "zsignal/Slot";

type CommandClass = Constructor<Command>;

/**
 * Runs commands for signals: each dispatch builds a command of its own, whose fields take the dispatched
 * values by the classes that the signal declares for them.
 */
export class CommandMap {
  private readonly signals = new Map<Constructor<Signal>, Signal>();
  private readonly routes = new Map<Signal, Map<CommandClass, Slot>>();
  private readonly detained = new Set<Command>();

  constructor(private readonly injector: Injector) {}

  /** Maps the command, and returns the one instance of the signal's class, which is injected from then on. */
  mapSignalClass<S extends Signal>(signalClass: Constructor<S>, command: CommandClass, oneShot = false): S {
    const signal = this.getSignal(signalClass);
    this.mapSignal(signal, command, oneShot);
    return signal;
  }

  mapSignal(signal: Signal, command: CommandClass, oneShot = false): void {
    if (this.hasSignalCommand(signal, command)) return;
    const slot = signal.add((...values) => {
      this.run(signal, command, values);
      if (oneShot) this.unmapSignal(signal, command);
    });
    const commands = this.routes.get(signal);
    if (commands) commands.set(command, slot);
    else this.routes.set(signal, new Map([[command, slot]]));
  }

  hasSignalCommand(signal: Signal, command: CommandClass): boolean {
    return this.routes.get(signal)?.has(command) ?? false;
  }

  unmapSignal(signal: Signal, command: CommandClass): void {
    const commands = this.routes.get(signal);
    commands?.get(command)?.remove();
    commands?.delete(command);
    if (commands?.size === 0) this.routes.delete(signal);
  }

  /** With its last command a signal's class loses its instance: the next mapping makes a new one. */
  unmapSignalClass(signalClass: Constructor<Signal>, command: CommandClass): void {
    const signal = this.signals.get(signalClass);
    if (!signal) return;
    this.unmapSignal(signal, command);
    if (this.routes.has(signal)) return;
    this.signals.delete(signalClass);
    this.injector.unmap(signalClass);
  }

  /** Keeps a command that nothing else refers to until it is released. */
  detain(command: Command): void {
    this.detained.add(command);
  }

  release(command: Command): void {
    this.detained.delete(command);
  }

  private getSignal<S extends Signal>(signalClass: Constructor<S>): S {
    const known = this.signals.get(signalClass) as S | undefined;
    if (known) return known;
    const signal = this.injector.instantiate(signalClass);
    this.injector.mapValue(signalClass, signal);
    this.signals.set(signalClass, signal);
    return signal;
  }

  /** Runs the command with an injector of its own for the values, so that nothing built later finds them. */
  private run(signal: Signal, commandClass: CommandClass, values: readonly unknown[]): void {
    const injector = this.injector.createChildInjector();
    injector.mapValue(Signal, signal);
    signal.valueClasses.forEach((valueClass, i) => {
      if (valueClass) injector.mapValue(valueClass as Class, values[i]); // may be an enumeration, for its values
    });
    injector.instantiate(commandClass).execute();
  }
}
