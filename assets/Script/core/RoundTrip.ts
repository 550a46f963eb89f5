import { Timer } from "#engine/time";

/** In milliseconds. A message that came later was no answer. */
const LONGEST = 5000;
/** After a heart beat, so long without a word is a dead line. */
const SILENCE = 15_000;
/** So many tell what is usual. One answer may have been on its way before its question. */
const Recent = { echoes: 8, answers: 3 };
/** An echo that takes so much longer than usual is that of an older beat, or the way has got slower. */
const LATE = 500;
/** A server that leaves beats out may leave out as many, until its second echo tells. */
const MANY_BEATS = 10;

const newLine = () => ({
	/** When the beats were sent that have no echo yet, the oldest first. */
	beats: [] as number[],
	/** A server may leave beats out. Then an echo is the latest beat's. */
	isEachEchoed: true,
	/** What the latest echoes have taken, the last one first. */
	echoes: [] as number[],
	beatsSinceEcho: 0,
	/** The most beats from one echo to the next, if the server leaves beats out. */
	stride: 1,
	/** Something else has come when the echoes of beats were due. */
	isOvertaken: false,
	/** Echoes alone don't tell how things stand: an answer will. */
	isInDoubt: false,

	/** When each query was sent that has no answer yet, by the answer's name. */
	queries: new Map<string, number>(),
	/** What the latest answers to them have taken, the last one first. */
	answers: [] as number[],
	/** The longest of the echoes then. */
	usualEcho: 0,

	/** The latest request, until a message has come. */
	askedAt: Infinity,
	/** The first beat after the latest message, and how many there have been since. */
	silentSince: Infinity,
	unheardBeats: 0,
});

let line = newLine();

/**
 * Some servers leave beats for later, but no query. Only what an echo takes longer than it did before is the way, which
 * has got slower since.
 */
function measure() {
	const { answers, echoes, usualEcho } = line;
	const [echo = Infinity] = echoes;
	const slowdown = echoes.length > 0 ? Math.max(0, echo - usualEcho) : 0;
	RoundTrip.time = Math.min(echo, answers.length > 0 ? Math.max(...answers) + slowdown : Infinity);
	line.isInDoubt = slowdown > LATE;
}

/** How long the way to the server and back takes just now, and whether it is still there. */
export const RoundTrip = {
	/** In milliseconds. */
	time: 0,

	/** Only a server that has answered beats is known by its silence, and by no less than its longest yet. */
	get isDead() {
		const { echoes, isOvertaken, silentSince, unheardBeats } = line;
		const stride = echoes.length === 1 && isOvertaken ? MANY_BEATS : line.stride;
		return echoes.length > 0 && unheardBeats > 2 * stride && Timer.now() - silentSince >= SILENCE;
	},

	/** Until the next query, whose answer tells. */
	get isInDoubt() {
		return line.isInDoubt;
	},

	asked() {
		line.askedAt = Timer.now();
	},

	/** Until the first echo, a message tells the least that an answer takes. Some requests have none, so it may be wrong. */
	heard() {
		const waited = Timer.now() - line.askedAt;
		if (line.echoes.length === 0 && waited <= LONGEST && waited > RoundTrip.time) {
			line.isInDoubt ||= waited > RoundTrip.time + LATE;
			RoundTrip.time = waited;
		}
		line.isOvertaken ||= line.unheardBeats > 1;
		line.askedAt = line.silentSince = Infinity;
		line.unheardBeats = 0;
	},

	/** The answer to a query bears its name, so the two measure the way. */
	sent(request: string) {
		if (!request.endsWith("_QUERY")) return;
		const answer = request.replace(/^CG/, "GC");
		if (!line.queries.has(answer)) line.queries.set(answer, Timer.now());
		line.isInDoubt = false;
	},

	received(message: string) {
		const time = Timer.now() - (line.queries.get(message) ?? -Infinity);
		line.queries.delete(message);
		if (time > LONGEST) return;
		line.answers = [time, ...line.answers].slice(0, Recent.answers);
		line.usualEcho = Math.max(0, ...line.echoes);
		measure();
	},

	/** The heart beats measure it, too. On a slow line, several are under way. */
	beat() {
		const now = Timer.now();
		if (now - line.beats[0] > SILENCE) line.isEachEchoed = false;
		line.beats = line.isEachEchoed ? [...line.beats, now] : [now];
		line.silentSince = Math.min(line.silentSince, now);
		line.beatsSinceEcho++;
		line.unheardBeats++;
		// A line that falls silent after its first echo has died, or the server leaves beats out.
		line.isInDoubt ||= line.echoes.length === 1 && line.unheardBeats > 1 && !line.isOvertaken;
	},

	echo() {
		const trip = Timer.now() - (line.beats.shift() ?? -Infinity);
		if (trip > SILENCE) return;
		// Echoes that a slow line has held up come together, and leave no beat without one.
		const isLeftOut = !line.isEachEchoed || line.beats.length > 0;
		line.stride = isLeftOut ? Math.max(line.stride, line.beatsSinceEcho) : 1;
		if (line.echoes.length === 0) line.usualEcho = trip;
		line.beatsSinceEcho = 0;
		line.echoes = [trip, ...line.echoes].slice(0, Recent.echoes);
		measure();
	},

	/** The page has rested, so its silence proves nothing. */
	woke() {
		line.silentSince = Infinity;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		line = newLine();
	},
};
