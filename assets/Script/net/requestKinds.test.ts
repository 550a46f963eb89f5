import { expect, test } from "vitest";
import { answerTo, kindOf } from "./requestKinds";
import { messages } from "./wire/messages";
import type { RequestName } from "./wire/protocol";
import { requests } from "./wire/requests";

/** An event's page has a message of its own, and tells that it has come. The others are never sent. */
const ANSWERED_OTHERWISE = ["CG_ABS_ACT_DETAIL_QUERY", "CG_ACT_HERO_RISE_QUERY", "CG_HERO_DETAIL_MSG_QUERY"];

// Its page would count as old for ever.
test("each question has a message for its answer", () => {
	const questions = (Object.keys(requests) as RequestName[]).filter((name) => kindOf(name, [0]) === "question");
	expect(questions.filter((name) => !(answerTo(name) in messages))).toEqual(ANSWERED_OTHERWISE);
});
