import { proveShare } from "../proof";

proveShare(5);
