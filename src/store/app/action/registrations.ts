import { CompanionApp } from "store/app/action/CompanionApp";
import { AccountActionHandler } from "store/app/action/handler/AccountActionHandler";
import { CategoryActionHandler } from "store/app/action/handler/CategoryActionHandler";
import { CoreActionHandler } from "store/app/action/handler/CoreActionHandler";
import { ProfileActionHandler } from "store/app/action/handler/ProfileActionHandler";
import { SearchActionHandler } from "store/app/action/handler/SearchActionHandler";
import { StoreActionHandler } from "store/app/action/handler/StoreActionHandler";
import { AccountActionInterceptor } from "store/app/action/interceptor/AccountActionInterceptor";
import { CategoryActionInterceptor } from "store/app/action/interceptor/CategoryActionInterceptor";
import { CategoryListActionInterceptor } from "store/app/action/interceptor/CategoryListActionInterceptor";
import { ItemActionInterceptor } from "store/app/action/interceptor/ItemActionInterceptor";
import { StoreActionInterceptor } from "store/app/action/interceptor/StoreActionInterceptor";
import type { StoreRegistrations } from "store/context/StoreRegistrations";

/** Handlers and interceptors of the store's actions. Each enumeration has one of each at most. */
export const actions: StoreRegistrations = {
  singletons: [CompanionApp],
  handlers: [
    AccountActionHandler,
    CategoryActionHandler,
    CoreActionHandler,
    ProfileActionHandler,
    SearchActionHandler,
    StoreActionHandler,
  ],
  interceptors: [
    CategoryListActionInterceptor,
    CategoryActionInterceptor,
    ItemActionInterceptor,
    StoreActionInterceptor,
    AccountActionInterceptor,
  ],
};
