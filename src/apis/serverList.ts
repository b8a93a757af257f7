/** Without it, `length` and other keys would pass as rows of the record. */
declare const unread: unique symbol;
type Unread = { readonly [unread]?: never };

/** A list as the servers send it: an empty one may come as `{}`, as null or not at all. Only `listOf` reads it. */
export type ServerList<Row> = (Row | null)[] | Record<string, Row | null> | Unread | null | undefined;

/** The rows themselves, without holes. */
export const listOf = <Row>(list: ServerList<Row>): NonNullable<Row>[] =>
  Object.values(list ?? {}).filter((row) => row != null);

/** Only the rows that are records: a text or a single record in place of the list holds none. */
export const recordsOf = <Row extends object>(list: ServerList<Row>) =>
  listOf(list).filter((row) => typeof row === "object");
