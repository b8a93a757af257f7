/** Makes TypeScript reject direct access to a `ServerList`, such as `list.length`. */
declare const unread: unique symbol;
type Unread = { readonly [unread]?: never };

/** A list as the servers send it: an empty one may be `{}`, null or missing. Read it with `listOf`. */
export type ServerList<Row> = (Row | null)[] | Record<string, Row | null> | Unread | null | undefined;

/** Returns the rows of a server's list, without empty ones. */
export const listOf = <Row>(list: ServerList<Row>): NonNullable<Row>[] =>
  Object.values(list ?? {}).filter((row) => row != null);

/** Returns only the rows that are objects: none if the server sent a text or a single record instead of a list. */
export const recordsOf = <Row extends object>(list: ServerList<Row>) =>
  listOf(list).filter((row) => typeof row === "object");
