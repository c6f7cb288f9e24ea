import { TEntity } from "app/model/TEntity";

/** Membership of a subscription; its title is the subscription's code. */
export class TSubscription extends TEntity {
  start: Date | null = null;
  end: Date | null = null;
}
