const MARK = ">>:";

/** The chat line that gives a developer command. */
export const commandLine = (command: string) => MARK + command;

/** The command in a chat line. Plain words are none. */
export const commandIn = (line: string) => (line.trimStart().startsWith(MARK) ? line.trim().slice(MARK.length) : "");
