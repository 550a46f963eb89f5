// The links in chat lines. Every client parses them, so their form is fixed, the misspelt closing tag too.

export const heroLink = (owner: string, index: number, colour: string, name: string) =>
	`<on click='clickprophandle' param='${owner}&${index}&hero'><color=${colour}>[${name}]</clolor></on> `;
