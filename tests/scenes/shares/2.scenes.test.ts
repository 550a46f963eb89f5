import { proveShare } from "../proof";

proveShare(2);
