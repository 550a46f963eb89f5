import type { Kind, RecordClass } from "./kinds";

export class MalformedFrame extends Error {}

/** Reads the values of one frame in order. Throws when it reaches the end of the frame too early. */
export class Reader {
	private readonly view: DataView;
	private at = 0;

	constructor(
		private readonly bytes: Uint8Array,
		private readonly localise: (text: string) => string = (text) => text,
	) {
		this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
	}

	/**
	 * Returns the id of the message. Skips the length of the body, which is wrong in large frames because it doesn't
	 * fit an int16.
	 */
	readHead() {
		this.take(2);
		return this.readShort();
	}

	read(kind: Kind): unknown {
		if (typeof kind === "function") return this.readRecord(kind);
		if (typeof kind === "object") return this.readList(kind[0]);
		switch (kind) {
			case "int8":
				return this.view.getInt8(this.take(1));
			case "int32":
				return this.view.getInt32(this.take(4));
			case "string":
				return this.localise(this.readText());
			case "int16":
				return this.readShort();
			case "float64":
				return this.view.getFloat64(this.take(8));
			case "uint32":
				return this.view.getUint32(this.take(4));
		}
	}

	private readShort() {
		return this.view.getInt16(this.take(2));
	}

	private readList(kind: Kind) {
		const list = [];
		for (let left = this.readShort(); left > 0; left--) list.push(this.read(kind));
		return list;
	}

	private readRecord(type: RecordClass) {
		const record = new type() as Record<string, unknown>;
		for (const { name, kind } of type.fields) record[name] = this.read(kind);
		return record;
	}

	// `TextDecoder` can't read these texts: each half of a surrogate pair is encoded by itself, and a zero byte ends
	// the text.
	private readText() {
		const count = this.readShort();
		if (count <= 0) return "";
		const { bytes } = this;
		const start = this.take(count);
		const end = start + count;
		const units: number[] = [];
		let point = 0;
		for (let at = start; ; at++) {
			const byte = at < end ? bytes[at] : 0;
			if ((byte & 0xc0) === 0x80) {
				point = (point << 6) | (byte & 0x3f);
				continue;
			}
			if (point >>> 16 !== 0) units.push(0xd800 | ((point - 0x10000) >> 10), 0xdc00 | ((point - 0x10000) & 0x3ff));
			else if (point !== 0) units.push(point);
			if (byte === 0) return String.fromCharCode(...units);
			if (byte > 0xf7) throw new MalformedFrame(`byte ${at} starts no character`);
			point = byte < 0x80 ? byte : byte & (byte < 0xe0 ? 0x1f : byte < 0xf0 ? 0x0f : 0x07);
		}
	}

	private take(count: number) {
		const start = this.at;
		this.at += count;
		if (this.at > this.bytes.length) throw new MalformedFrame(`the frame ends after ${this.bytes.length} bytes`);
		return start;
	}
}
