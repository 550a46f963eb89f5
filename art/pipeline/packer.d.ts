// The package's main entry comes out empty in Node; its module build has no types of its own.
declare module "maxrects-packer/dist/maxrects-packer.mjs" {
	export { MaxRectsPacker } from "maxrects-packer";
}
