import { proveShare } from "../proof";

proveShare(3);
