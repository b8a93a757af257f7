// Finds the answer to an operation and wraps it like the platform's servers do.
import type { Context } from "hono";
import type { ApiResponse } from "@/apis/types";
import { WithMessage } from "./answer";
import { findAnswer } from "./answers";
import { readBody } from "./body";
import { namesInApp, operationNames } from "./operationNames";
import { Refusal } from "./refusal";
import { loseAnswer } from "./repeats";
import type { PlatformEnv } from "./server";
import { pairPhone } from "./world/phones";
import { engineerBehind, findEngineer } from "./world/sessions";
import { fileUrl } from "./world/storage";
import { holdBack, nextTrouble, type Trouble } from "./world/trouble";

const failed = (msg: string, errorCode?: number): ApiResponse<null> => ({
  success: false,
  data: null,
  msg,
  errorCode,
});

export async function answerOperation(context: Context<PlatformEnv>): Promise<Response> {
  const { world, origin } = context.var;
  const { method, path } = context.req;
  const answering = findAnswer(method, path);
  if (!answering) {
    const names = namesInApp(path).join("、") || "未知接口";
    return context.json(failed(`本地平台还没有这个接口：${method} ${path}（${names}）`));
  }
  const token = context.req.header("qlvnAppToken") ?? "";
  try {
    const engineer = answering.needsSignIn ? engineerBehind(world, token) : findEngineer(world, token);
    if (engineer) pairPhone(world, context.req.header("qlvnAppCid") ?? "", engineer);
    const result = await answering.handle({
      body: await readBody(context.req.raw),
      world,
      engineer,
      token,
      origin,
      fileAddress: (key) => fileUrl(origin, key),
    });
    const reply = result instanceof WithMessage ? result : new WithMessage("", result);
    return context.json({
      success: true,
      data: reply.data ?? null,
      msg: reply.message,
    } satisfies ApiResponse<unknown>);
  } catch (error) {
    if (error instanceof Refusal) return context.json(failed(error.message, error.errorCode));
    throw error;
  }
}

/** Delays, holds back, refuses, breaks or loses the answer if the control `trouble` has asked for it. */
export async function applyTrouble(context: Context<PlatformEnv>, next: () => Promise<void>) {
  const trouble = nextTrouble(context.var.world, operationNames(context.req.path));
  if (trouble?.delayMs) await new Promise((wakeUp) => setTimeout(wakeUp, trouble.delayMs));
  if (trouble?.held) await holdBack(trouble);
  const instead = trouble && troubledAnswer(context, trouble);
  if (instead) return instead;
  await next();
  if (trouble?.answerLost) loseAnswer(context);
}

function troubledAnswer(context: Context<PlatformEnv>, trouble: Trouble): Response | undefined {
  if (trouble.noAnswer) return loseAnswer(context);
  if (trouble.refusal) return context.json(failed(trouble.refusal.msg ?? "", trouble.refusal.errorCode));
  if (trouble.status === undefined && trouble.body === undefined) return undefined;
  const body = typeof trouble.body === "string" ? trouble.body : JSON.stringify(trouble.body ?? {});
  return new Response(body, {
    status: trouble.status ?? 200,
    headers: { "Content-Type": "application/json" },
  });
}
