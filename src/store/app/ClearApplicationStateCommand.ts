import { StateEntity } from "app/model/StateEntity";
import { History } from "store/api/app/history/History";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** What the history keeps to show its places again belongs to the former profile. From now on Back loads them anew. */
export class ClearApplicationStateCommand extends Command {
  private readonly history = need(History);

  override execute(): void {
    const { history } = this;
    for (let index = 0; index <= history.length; index++) {
      const { data } = history.entryAt(index)?.state ?? {};
      for (const shown of [data?.screen, data?.overlay]) if (shown instanceof StateEntity) shown.clearState();
      // An overlay stays, as the sign that its place lay above another.
      delete data?.screen;
      delete data?.lastModified;
    }
  }
}
