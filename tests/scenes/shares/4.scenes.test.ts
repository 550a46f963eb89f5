import { proveShare } from "../proof";

proveShare(4);
