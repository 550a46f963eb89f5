export * from "./wire/records";
