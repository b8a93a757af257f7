/** Returns the question of a captcha as the address of a picture with slightly turned letters. */
export function captchaPicture(question: string): string {
  const letters = [...question].map((letter, index) => {
    const turn = ((index * 37) % 22) - 11;
    const x = 14 + index * 20;
    return `<text x="${x}" y="${50 + turn / 2}" transform="rotate(${turn} ${x} 45)">${letter}</text>`;
  });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="230" height="80" viewBox="0 0 230 80">
<rect width="230" height="80" fill="#eef3fb"/>
<path d="M0 58Q60 12 120 46T230 26" fill="none" stroke="#9db7e0" stroke-width="3"/>
<g font-family="Georgia,serif" font-size="36" font-weight="bold" fill="#2f4f86">${letters.join("")}</g></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
