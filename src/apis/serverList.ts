/** A list as the servers send it: an empty one may come as `{}`, as null or not at all. */
export type ServerList<Row> = (Row | null)[] | Record<string, Row | null> | null | undefined;

/** The rows themselves, without holes. */
export const listOf = <Row>(list: ServerList<Row>): NonNullable<Row>[] =>
  Object.values(list ?? {}).filter((row) => row != null);
