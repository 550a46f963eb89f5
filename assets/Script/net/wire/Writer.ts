/*
 * Turns a row and its values into the bytes of a frame. `write` picks the encoding by kind and
 * calls itself for the contents of records and lists. The methods share the cursor `at`, which
 * `take` moves forward while it checks that the buffer has room.
 */
import { HEAD_BYTES, type Kind, type RecordClass, type Row } from "./kinds";

export class OversizeFrame extends Error {}

/** The lengths of strings and lists are signed 16-bit numbers. */
const MAX_COUNT = 0x7fff;

/**
 * Writes frames into a buffer of a fixed size. A number outside the range of its type is converted as `DataView` does
 * it.
 */
export class Writer {
	private readonly bytes: Uint8Array;
	private readonly view: DataView;
	private at = 0;

	constructor(size: number) {
		this.bytes = new Uint8Array(size);
		this.view = new DataView(this.bytes.buffer);
	}

	frame(row: Row, values: readonly unknown[]) {
		// The body comes first, because its length is known only at the end. Setting the cursor
		// here also drops the remains of a frame that threw.
		this.at = HEAD_BYTES;
		// `row[0]` is the id, so the kind at `index` belongs to the value one place earlier.
		for (let index = 1; index < row.length; index++) this.write(row[index] as Kind, values[index - 1]);
		this.view.setInt16(0, this.at - HEAD_BYTES);
		this.view.setInt16(2, row[0]);
		// A copy, so the next frame can reuse the buffer without changing this one.
		return this.bytes.slice(0, this.at);
	}

	private write(kind: Kind, value: unknown): void {
		if (typeof kind === "function") this.writeRecord(kind, value as Record<string, unknown>);
		else if (typeof kind === "object") this.writeList(kind[0], value as unknown[]);
		else if (kind === "int8") this.view.setInt8(this.take(1), value as number);
		else if (kind === "int32") this.view.setInt32(this.take(4), value as number);
		else if (kind === "string") this.writeText(value as string);
		else if (kind === "int16") this.view.setInt16(this.take(2), value as number);
		else if (kind === "float64") this.view.setFloat64(this.take(8), value as number);
		else this.view.setUint32(this.take(4), value as number);
	}

	private writeRecord(type: RecordClass, record: Record<string, unknown>) {
		for (const { name, kind } of type.fields) this.write(kind, record[name]);
	}

	private writeList(kind: Kind, list: unknown[]) {
		this.writeCount(this.take(2), list.length);
		for (const item of list) this.write(kind, item);
	}

	// `TextEncoder` can't be used, because the protocol encodes each half of a surrogate pair by itself.
	private writeText(text: string) {
		const { bytes } = this;
		const countAt = this.take(2);
		let at = this.at;
		for (let index = 0; index < text.length; index++) {
			const unit = text.charCodeAt(index);
			if (unit < 0x80) {
				bytes[at++] = unit;
				continue;
			}
			// Two bytes are enough below 0x800: 0xe9 becomes 0xc3 0xa9. Larger units take three:
			// 0x20ac becomes 0xe2 0x82 0xac.
			if (unit < 0x800) bytes[at++] = 0xc0 | (unit >> 6);
			else {
				bytes[at++] = 0xe0 | (unit >> 12);
				bytes[at++] = 0x80 | ((unit >> 6) & 0x3f);
			}
			bytes[at++] = 0x80 | (unit & 0x3f);
		}
		// Counts bytes, not characters: 11000 units of three bytes make 33000, which `writeCount`
		// refuses.
		const count = at - this.at;
		// The room is checked only now, which is enough because a typed array ignores writes past
		// its end.
		this.take(count);
		this.writeCount(countAt, count);
	}

	private writeCount(at: number, count: number) {
		if (count > MAX_COUNT) throw new OversizeFrame(`a count of ${count} does not fit an int16`);
		this.view.setInt16(at, count);
	}

	private take(count: number) {
		const start = this.at;
		this.at += count;
		if (this.at > this.bytes.length) throw new OversizeFrame(`the frame exceeds ${this.bytes.length} bytes`);
		return start;
	}
}
