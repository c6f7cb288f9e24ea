import { ViewEntity } from "app/model/ViewEntity";
import { History } from "store/api/app/history/History";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** What the history keeps to show its places again belongs to the former profile. From now on Back loads them anew. */
export class ClearApplicationStateCommand extends Command {
  private readonly history = need(History);

  override execute(): void {
    const { history } = this;
    for (let index = 0; index <= history.length; index++) {
      const { data } = history.entryAt(index)?.state ?? {};
      for (const shown of [data?.screen, data?.overlay]) {
        if (!(shown instanceof ViewEntity)) continue;
        // The item that the user looks at comes anew as it stands there, with the same tab and rows.
        const isOnShow = index === history.position && shown.data instanceof TItem;
        if (!isOnShow) shown.clearState();
      }
      // An overlay stays, as the sign that its place lay above another.
      delete data?.screen;
      delete data?.lastModified;
    }
  }
}
