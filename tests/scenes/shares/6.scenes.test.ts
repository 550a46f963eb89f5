import { proveShare } from "../proof";

proveShare(6);
