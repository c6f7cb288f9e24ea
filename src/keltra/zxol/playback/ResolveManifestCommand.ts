import { ServiceError } from "app/mvc/ServiceError";
import { Query, quote } from "odata/Query";
import { need } from "zinject/need";
import { TMedia } from "zui/player/media/TMedia";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

export class ResolveManifestCommand extends ODataServiceCommand<TMedia> {
  private readonly media = need(TMedia);

  override execute(): void {
    const query = Query.on("ResolveManifest").parameter("mpxManifestUrl", quote(this.media.url ?? ""));
    this.load(query);
  }

  protected override loadCompleted({ Url }: { readonly Url?: string }): void {
    const { media } = this;
    if (Url) {
      media.url = Url;
      this.completed(media);
    } else this.failed(new ServiceError("", ServiceError.NO_REASON));
  }
}
