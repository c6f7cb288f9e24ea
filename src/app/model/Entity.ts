/** Something with an id and a title, as lists and stacks show it. */
export class Entity<Id = unknown> {
  constructor(
    readonly id: Id,
    public title = "",
  ) {}
}
