const MARK = ">>:";

/** Returns the chat line that sends a developer command. */
export const commandLine = (command: string) => MARK + command;

/** Returns the developer command in a chat line, or "" if the line is an ordinary message. */
export const commandIn = (line: string) => (line.trimStart().startsWith(MARK) ? line.trim().slice(MARK.length) : "");
