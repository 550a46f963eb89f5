export async function fetchFile(url: string, options?: RequestInit) {
	const response = await fetch(url, options);
	// A web page means that the file doesn't exist: many servers then answer with their front page.
	const isPage = response.headers.get("Content-Type")?.startsWith("text/html");
	if (!response.ok || isPage) throw new Error(`"${url}" answered ${isPage ? 404 : response.status}`);
	return response;
}
