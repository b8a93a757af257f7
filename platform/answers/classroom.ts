import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";

export default [answer(catalogue.courseReadApi, () => {})];
