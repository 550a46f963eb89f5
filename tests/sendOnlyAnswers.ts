import { kindOf } from "../assets/Script/net/requestKinds";
import { decodeMessage, decodeRequest, type MessageName } from "../assets/Script/net/wire/protocol";
import type { Frame } from "../server/message";
import type { GameDriver } from "./game";

/**
 * Imitates a server whose answers to actions leave out what queries bring, unless nothing else is left. So the screens
 * must refetch that data.
 */
export function sendOnlyAnswers(game: GameDriver) {
	const { server } = game;
	/** The names of all messages that queries have brought. */
	const pages = new Set<MessageName>();
	const receive = server.receive.bind(server);
	server.receive = (connection, frame) => {
		const { name, values } = decodeRequest(frame.slice());
		const said: { name: MessageName; frame: Frame }[] = [];
		const { send } = connection;
		connection.send = (one) => said.push({ name: decodeMessage(one).name, frame: one.slice() });
		try {
			receive(connection, frame);
		} finally {
			connection.send = send;
		}
		const isQuestion = kindOf(name, values) === "query";
		if (isQuestion) for (const answer of said) pages.add(answer.name);
		const own = isQuestion ? said : said.filter((answer) => !pages.has(answer.name));
		for (const answer of own.length > 0 ? own : said) connection.send(answer.frame);
	};
}
