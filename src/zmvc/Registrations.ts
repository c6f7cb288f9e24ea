import type { Class, Constructor } from "zcore/Type";
import type { Context } from "zmvc/impl/Context";
import type { Command } from "zmvc/impl/Command";
import type { MediatorBase } from "zmvc/base/MediatorBase";
import type { Signal } from "zsignal/Signal";

/** What a part of the app adds to a context, as data. The rows of a list are registered in their order. */
export interface Registrations {
  /**
   * Classes with one shared instance each, made when first asked for; with two classes the second answers for the
   * first. A name sets apart an instance of its own.
   */
  readonly singletons?: readonly (Constructor | readonly [asked: Class, made: Constructor, name?: string])[];
  /** Second names of singletons: both classes give the same instance. */
  readonly aliases?: readonly (readonly [asked: Class, singleton: Constructor])[];
  /** Commands by the signal that runs them. A third class is the command that this one replaces. */
  readonly commands?: readonly (readonly [
    signal: Constructor<Signal>,
    command: Constructor<Command>,
    replaced?: Constructor<Command>,
  ])[];
  /** Mediators by the class of the view they serve. They replace those of earlier tables. */
  readonly mediators?: readonly (readonly [view: Class<object>, mediator: Constructor<MediatorBase>])[];
}

export function register({ injector, commandMap, mediatorMap }: Context, table: Registrations): void {
  for (const row of table.singletons ?? [])
    if (typeof row === "function") injector.mapSingleton(row);
    else injector.mapSingletonOf(...row);
  for (const [asked, singleton] of table.aliases ?? [])
    injector.mapRule(asked, injector.getMapping(singleton));
  for (const [signal, command, replaced] of table.commands ?? []) {
    commandMap.mapSignalClass(signal, command);
    if (replaced) commandMap.unmapSignalClass(signal, replaced);
  }
  for (const [view, mediator] of table.mediators ?? []) {
    if (mediatorMap.hasMapping(view)) mediatorMap.unmapView(view);
    mediatorMap.mapView(view, mediator);
  }
}
