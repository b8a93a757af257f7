/* Runs controls when buttons are tapped or forms are sent, and refreshes the live parts of the page. */
const toast = document.querySelector("output");
let hide;
function showToast(text) {
  toast.textContent = text;
  toast.hidden = false;
  clearTimeout(hide);
  hide = setTimeout(() => {
    toast.hidden = true;
  }, 2500);
}
async function refresh() {
  const page = new DOMParser().parseFromString(await (await fetch(location.href)).text(), "text/html");
  for (const part of document.querySelectorAll("[data-live]")) {
    const open = [...part.querySelectorAll("details[open]")].map(({ id }) => id);
    const fresh = page.getElementById(part.id);
    open.forEach((id) => fresh.querySelector("#" + id)?.setAttribute("open", ""));
    if (fresh.innerHTML !== part.innerHTML) part.innerHTML = fresh.innerHTML;
  }
}
async function run(name, body) {
  const answer = await fetch("/other-side/api/" + name, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify(body),
  });
  if (name === "reset") return location.reload();
  const { error, reached } = await answer.json().catch(() => ({ error: "HTTP " + answer.status }));
  showToast(error ?? (reached === undefined ? "已完成" : "已发送到 " + reached + " 台手机"));
  await refresh();
}
document.addEventListener("click", ({ target }) => {
  const button = target.closest("button[data-do]");
  if (button) run(button.dataset.do, JSON.parse(button.dataset.body ?? "{}"));
});
document.addEventListener("submit", (event) => {
  event.preventDefault();
  run(event.target.dataset.do, Object.fromEntries(new FormData(event.target)));
});
setInterval(() => {
  if (!document.hidden) refresh().catch(() => {});
}, 2000);
