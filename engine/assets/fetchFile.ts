export async function fetchFile(url: string, options?: RequestInit) {
	const response = await fetch(url, options);
	// Many servers answer with their front page if a file doesn't exist.
	const isPage = response.headers.get("Content-Type")?.startsWith("text/html");
	if (!response.ok || isPage) throw new Error(`"${url}" answered ${isPage ? 404 : response.status}`);
	return response;
}
