/** Base of what the system throws itself. The position of the throwing line is in `stack`. */
export class Exception extends Error {
  constructor(message = "", cause?: unknown) {
    super(message, { cause });
  }

  /** The message of anything thrown. */
  static getMessage(thrown: unknown): string {
    return thrown instanceof Error ? thrown.message : String(thrown);
  }

  /** The call stack of anything thrown, as text. */
  static getStackTrace(thrown: unknown): string {
    return thrown instanceof Error ? (thrown.stack ?? String(thrown)) : String(thrown);
  }

  override toString(): string {
    const text = super.toString();
    return this.cause == null ? text : `${text}\n\t Caused by: ${Exception.getStackTrace(this.cause)}`;
  }
}

/** A bad argument. */
export class ArgumentException extends Exception {}

/** A text in the wrong format. */
export class FormatException extends Exception {}

/** A value that is not in a collection. */
export class NotFoundException extends Exception {}

/** A value of the wrong kind, or a missing field. */
export class TypeException extends Exception {}

/** A position or number out of range. */
export class RangeException extends Exception {
  static numeric(value: number, min: number, max: number): RangeException {
    return new RangeException(`${value} was not within range ${min}..${max}`);
  }
}

/** An operation that a subclass must provide. */
export class MissingImplementationException extends Exception {
  constructor(message = "Concrete implementation must be provided", cause?: unknown) {
    super(message, cause);
  }
}

export class UnsupportedPlatformException extends Exception {
  constructor(message = "Feature not supported on this platform", cause?: unknown) {
    super(message, cause);
  }
}

// Written out, since a minified build shortens the names of classes.
Object.entries({
  Exception,
  ArgumentException,
  FormatException,
  NotFoundException,
  TypeException,
  RangeException,
  MissingImplementationException,
  UnsupportedPlatformException,
}).forEach(([name, type]) => {
  type.prototype.name = `zcore.exception.${name}`;
});
