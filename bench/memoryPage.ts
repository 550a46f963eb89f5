// Loaded into the page of the scenes: plays them one after the other, and counts the bytes of the GPU's textures.
import { draw } from "../tests/pageStage";
import { SceneRun } from "../tests/scenes/SceneRun";
import { sceneNamed } from "../tests/scenes/table";

const textures = new Map<WebGLTexture, number>();
const gl = WebGL2RenderingContext.prototype;

function watch(
	name: "bindTexture" | "texImage2D" | "generateMipmap" | "deleteTexture",
	note: (...values: never[]) => void,
) {
	const original = gl[name];
	Reflect.set(gl, name, function (this: unknown, ...values: never[]) {
		note(...values);
		return Reflect.apply(original, this, values);
	});
}

let bound: WebGLTexture;
let levelZero = 0;
watch("bindTexture", (_, texture) => (bound = texture));
watch("texImage2D", (_target, _level, _format, width: number, height: number, source?: ImageBitmap) => {
	levelZero = 4 * (source?.width ? source.width * source.height : width * height);
	textures.set(bound, levelZero);
});
watch("generateMipmap", () => textures.set(bound, (levelZero * 4) / 3));
watch("deleteTexture", (texture) => textures.delete(texture));

const tour = {
	async visit(name: string) {
		const run = await SceneRun.prepare(sceneNamed(name));
		await run.walk();
		await run.arrive();
		draw();
		// Without a breath the GPU's queue piles up.
		await new Promise(requestAnimationFrame);
		return [...textures.values()].reduce((sum, bytes) => sum + bytes, 0);
	},
};

Object.assign(window, { tour });
