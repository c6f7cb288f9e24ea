import { Alert } from "app/alert/Alert";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ApplicationViewMediatorHandset } from "handset/app/ApplicationViewMediatorHandset";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import strings from "store/api/util/strings.json";
import { ContextBase } from "store/context/ContextBase";
import { mapDefaultImageTypes } from "store/context/mapDefaultImageTypes";
import { ErrorAlertViewDefault } from "store/view/alert/error/ErrorAlertViewDefault";
import { Icon } from "store/view/Icon";
import { VantoriItemFormatterMobile } from "vantori/api/item/VantoriItemFormatterMobile";
import { app } from "vantori/app/registrations";
import { detail } from "vantori/detail/v2/registrations";
import { playback } from "vantori/playback/registrations";
import vantoriStrings from "vantori/vantori-strings-en.json";
import type { Class } from "zcore/Type";

/** The product on phones and tablets. */
export abstract class ContextBaseSmall extends ContextBase {
  override start(): void {
    mapDefaultImageTypes("TILE"); // unless the page's address names others
    super.start();
  }

  protected override registerClasses(): void {
    super.registerClasses();
    this.add(app, detail, playback);
  }

  protected override initializeDefaults(): void {
    super.initializeDefaults();
    TouchDataButton.defaultIconType = Icon;
    Alert.defaultView = ErrorAlertViewDefault;
    ItemFormatter.use(new VantoriItemFormatterMobile());
    LocaleStrings.strings = { ...strings, ...vantoriStrings };
  }

  protected override registerApplication(): void {
    const { contextView, mediatorMap } = this;
    mediatorMap.mapView(contextView.constructor as Class<object>, ApplicationViewMediatorHandset);
  }
}
