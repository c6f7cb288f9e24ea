import type { VastResponse } from "vast/data/ads";
import { VastRequest } from "vast/service/VastRequest";
import type { Vast } from "vast/Vast";
import { VastError } from "vast/VastError";
import { Exception } from "zcore/exception/Exception";
import type { HttpRequest } from "zloader/HttpLoader";
import { Signal1 } from "zsignal/Signal";

/** Finds the ads for a break. A newer request ends the one before, which is then never answered. */
export class VastService {
  readonly completed = new Signal1<Vast>();
  readonly failed = new Signal1<VastError>();
  /** Whether to follow wrappers to other documents. */
  followRedirects = true;
  private running: VastRequest | null = null;

  constructor(private readonly http?: HttpRequest) {}

  request(uri: string): void {
    void this.run(uri);
  }

  /** Finds the ads of a document that has been read already. */
  resolveVastResponse(response: VastResponse): void {
    void this.run(response);
  }

  private async run(source: string | VastResponse): Promise<void> {
    this.running?.end();
    const request = (this.running = new VastRequest(this.followRedirects, this.http));
    const answer = await request
      .run(source)
      .catch((error: unknown) =>
        error instanceof VastError ? error : new VastError(900, Exception.getMessage(error)),
      );
    if (this.running !== request) return;
    this.running = null;
    if (answer instanceof VastError) this.failed.dispatch(answer);
    else this.completed.dispatch(answer);
  }
}
