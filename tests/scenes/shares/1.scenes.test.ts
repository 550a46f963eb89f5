import { proveShare } from "../proof";

proveShare(1);
