export async function fetchFile(url: string, options?: RequestInit) {
	const response = await fetch(url, options);
	// Many a server gives its front page in place of a file that is gone.
	const isPage = response.headers.get("Content-Type")?.startsWith("text/html");
	if (!response.ok || isPage) throw new Error(`"${url}" answered ${isPage ? 404 : response.status}`);
	return response;
}
