import { create, createFileRegistry, type DescMessage, fromBinary, toBinary } from "@bufbuild/protobuf";
import { FileDescriptorSetSchema, FieldDescriptorProto_Type as Type } from "@bufbuild/protobuf/wkt";
import type { Field, Kind, Row, Scalar } from "../assets/Script/net/wire/kinds";
import { messages } from "../assets/Script/net/wire/messages";
import { decodeMessage, kindsOf } from "../assets/Script/net/wire/protocol";
import * as records from "../assets/Script/net/wire/records";
import { Writer } from "../assets/Script/net/wire/Writer";
import { seeded } from "../server/random";
import { type Filler, sample } from "../server/testing/samples";

const CASES = [
	{ what: "200 items", name: "GC_BAG_LIST", rows: 200 },
	{ what: "200 heroes", name: "GC_HERO_BAG_LIST", rows: 200 },
	{ what: "30 battle frames", name: "GC_COMBAT_FRAME", rows: 30 },
	{ what: "a chat line", name: "GC_CHAT", rows: 1 },
] as const;

const TEXTS = ["", "k3x9a0zq", "高级召唤券", "金色的邀请函，没有英雄会拒绝。可进行一次高级召唤。"];
const ROUNDS = 9;
const ROUND_MS = 40;

const PROTOBUF_TYPES: Record<Scalar, Type> = {
	int8: Type.INT32,
	int16: Type.INT32,
	int32: Type.INT32,
	uint32: Type.UINT32,
	float64: Type.DOUBLE,
	string: Type.STRING,
};
const Label = { single: 1, repeated: 3 };

const fieldsOf = (row: Row) => kindsOf(row).map((kind, at) => ({ name: `value${at}`, kind }));

/** The same records and messages, described for the library. */
function protobufSchemas() {
	const typeOf = (kind: Kind): object => {
		if (typeof kind === "object") return { ...typeOf(kind[0]), label: Label.repeated };
		if (typeof kind === "string") return { type: PROTOBUF_TYPES[kind] };
		return { type: Type.MESSAGE, typeName: `.${Object.entries(records).find(([, type]) => type === kind)?.[0]}` };
	};
	const describe = (name: string, fields: readonly Field[]) => ({
		name,
		field: fields.map(({ name, kind }, at) => ({ name, number: at + 1, label: Label.single, ...typeOf(kind) })),
	});
	const messageType = [
		...Object.entries(records).map(([name, { fields }]) => describe(name, fields)),
		...CASES.map(({ name }) => describe(name, fieldsOf(messages[name]))),
	];
	const file = [{ name: "game.proto", syntax: "proto3", messageType }];
	return createFileRegistry(create(FileDescriptorSetSchema, { file }));
}

function filled(row: Row, rows: number) {
	const random = seeded(1);
	const below = (limit: number) => Math.floor(random() * limit);
	const filler: Filler = {
		scalar: (kind) => (kind === "string" ? TEXTS[below(TEXTS.length)] : below(kind === "int8" ? 6 : 30_000)),
		listLength: (depth) => (depth === 0 ? rows : below(2)),
	};
	return kindsOf(row).map((kind) => sample(kind, filler));
}

/** Microseconds a call for each, in the best of rounds that take turns: other programs only ever slow one. */
function race(...runners: (() => unknown)[]) {
	const times = runners.map((): number[] => []);
	for (let round = 0; round < ROUNDS; round++) {
		for (const [at, run] of runners.entries()) {
			const start = performance.now();
			let calls = 0;
			for (; performance.now() - start < ROUND_MS; calls += 10) for (let left = 10; left > 0; left--) run();
			times[at].push(((performance.now() - start) * 1000) / calls);
		}
	}
	return times.map((list) => Math.min(...list));
}

const compared = ([ours, theirs]: number[]) =>
	`${(theirs / ours).toFixed(2)} × the speed of protobuf (${ours.toFixed(1)} µs against ${theirs.toFixed(1)} µs)`;

export async function codec(): Promise<{ name: string; value: string }[]> {
	const schemas = protobufSchemas();
	const writer = new Writer(1 << 20);
	return CASES.flatMap(({ what, name, rows }) => {
		const row = messages[name];
		const values = filled(row, rows);
		const frame = writer.frame(row, values);
		const schema = schemas.getMessage(name) as DescMessage;
		const theirs = create(schema, Object.fromEntries(fieldsOf(row).map((field, at) => [field.name, values[at]])));
		const binary = toBinary(schema, theirs);
		const decoding = race(
			() => decodeMessage(frame),
			() => fromBinary(schema, binary),
		);
		const encoding = race(
			() => writer.frame(row, values),
			() => toBinary(schema, theirs),
		);
		return [
			{ name: `codec/decode ${what}`, value: compared(decoding) },
			{ name: `codec/encode ${what}`, value: compared(encoding) },
		];
	});
}
