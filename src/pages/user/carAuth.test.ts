import { expect, test } from "vitest";
import { isPlate } from "./carAuth";

test.each([
  ["京A12345 粤B1234挂 京AD12345 京A12345D WJ12345 京ADA1234", true],
  ["京a12345 京A1234 京A123456 京ADI1234 京A12345挂", false],
])("are the plates %s valid: %s", (plates, expected) => {
  expect(plates.split(" ").filter((plate) => isPlate(plate) !== expected)).toEqual([]);
});
