// The package's main entry is empty when Node imports it. Its module build works, but has no types.
declare module "maxrects-packer/dist/maxrects-packer.mjs" {
	export { MaxRectsPacker } from "maxrects-packer";
}
