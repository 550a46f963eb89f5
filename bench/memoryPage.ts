// Imported into the page of the test scenes. Plays them one after the other, and counts the bytes of the GPU's
// textures.
import { draw } from "../tests/pageStage";
import { SceneRun } from "../tests/scenes/SceneRun";
import { sceneNamed, scenesLike, withoutIntermediate } from "../tests/scenes/table";

const sizes = new Map<WebGLTexture, number>();
const mipmapped = new WeakSet<WebGLTexture>();

function watch(
	name: "texImage2D" | "generateMipmap" | "deleteTexture",
	note: (bound: WebGLTexture, ...values: never[]) => void,
) {
	const original = WebGL2RenderingContext.prototype[name];
	Reflect.set(WebGL2RenderingContext.prototype, name, function (this: WebGL2RenderingContext, ...values: never[]) {
		note(this.getParameter(this.TEXTURE_BINDING_2D), ...values);
		return Reflect.apply(original, this, values);
	});
}

watch("texImage2D", (bound, _target, level: number, _format, width: number, height: number, source?: ImageBitmap) => {
	if (level === 0) sizes.set(bound, 4 * (source?.width ? source.width * source.height : width * height));
});
watch("generateMipmap", (bound) => mipmapped.add(bound));
watch("deleteTexture", (_, texture) => sizes.delete(texture));

const tour = {
	stops: (pattern: string) => withoutIntermediate(scenesLike(pattern)),

	async visit(name: string) {
		const run = await SceneRun.prepare(sceneNamed(name));
		await run.walk();
		await run.arrive();
		draw();
		// Give the GPU time to work off its queue.
		await new Promise(requestAnimationFrame);
		return [...sizes].reduce((sum, [texture, bytes]) => sum + bytes * (mipmapped.has(texture) ? 4 / 3 : 1), 0);
	},
};

export type Tour = typeof tour;
Object.assign(window, { tour });
