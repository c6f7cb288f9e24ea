/**
 * Has the service do once what is sent twice. A web view repeats a POST by itself when the connection closes before
 * the answer, and so does a user who reads that something went wrong. The service does what comes with the same time,
 * address and body only once, and repeats its first answer.
 */
export class Tries {
  /** When that was sent of which nobody knows how it ended. */
  private readonly lost = new Map<string, number>();

  constructor(private readonly now: () => number = Date.now) {}

  /** The time to send it with: that of the lost try, if this is the same once more. */
  timeOf(request: string): number {
    return this.lost.get(request) ?? this.now();
  }

  ended(request: string, time: number, answered: boolean): void {
    if (answered) this.lost.delete(request);
    else this.lost.set(request, time);
  }

  /** Who has gone on since, and asks for the same, wants it once more. */
  forget(): void {
    this.lost.clear();
  }
}
