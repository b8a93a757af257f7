import { fileURLToPath } from "node:url";
import vue from "eslint-plugin-vue";
import tseslint from "typescript-eslint";
import { noImportCycle } from "./tools/importCycles.mjs";

const noPlatform = {
  group: ["\\#platform/**", "**/platform/*/**"],
  message: "The app must not import from the local platform, which only stands in for the servers.",
};

/** Forbids imports from higher layers. From the lowest to the highest: kit, services, shared components, pages. */
const layer = (files, forbidden, message) => ({
  files,
  rules: { "no-restricted-imports": ["error", { patterns: [{ group: forbidden, message }, noPlatform] }] },
});

export default tseslint.config(
  { ignores: ["dist/", "node_modules/", "android/", "ios/", "static/", "test-results/"] },
  ...tseslint.configs.recommended,
  ...vue.configs["flat/essential"],
  { files: ["**/*.vue"], languageOptions: { parserOptions: { parser: tseslint.parser } } },
  {
    rules: {
      "@typescript-eslint/no-non-null-assertion": "error",
      "@typescript-eslint/no-unused-vars": ["error", { argsIgnorePattern: "^_", varsIgnorePattern: "^_" }],
      "vue/multi-word-component-names": "off",
      "vue/no-v-html": "error",
      "vue/component-name-in-template-casing": ["error", "PascalCase", { registeredComponentsOnly: false }],
      eqeqeq: ["error", "always", { null: "ignore" }],
    },
  },
  {
    files: ["src/**"],
    ignores: ["src/services.ts", "src/common/utils/index.ts"],
    rules: Object.fromEntries(
      ["no-restricted-syntax", "vue/no-restricted-syntax"].map((rule) => [
        rule,
        [
          "error",
          {
            selector: 'Identifier[name="$mUtils"]',
            message: "Import the helper by its name: $mUtils is for the platform's web pages.",
          },
        ],
      ]),
    ),
  },
  {
    files: ["src/**"],
    plugins: { own: { rules: { "no-import-cycle": noImportCycle } } },
    rules: { "own/no-import-cycle": ["error", fileURLToPath(new URL("src", import.meta.url))] },
  },
  layer(
    ["src/kit/**"],
    [
      "@/apis/**",
      "@/apis",
      "@/store/**",
      "@/store",
      "@/config/**",
      "@/common/**",
      "@/utils/**",
      "@/pages/**",
    ],
    "The kit must not import from the app.",
  ),
  layer(
    ["src/apis/**", "src/store/**", "src/config/**", "src/common/**", "src/utils/**"],
    ["@/pages/**"],
    "Services must not import pages.",
  ),
  {
    files: ["src/**"],
    rules: {
      "no-restricted-properties": [
        "error",
        ...[
          "getFullYear",
          "getMonth",
          "getDate",
          "getDay",
          "getHours",
          "getMinutes",
          "setDate",
          "setHours",
        ].map((property) => ({
          property,
          message:
            "This is the phone's local time. Use the functions of common/utils/dates for Beijing time.",
        })),
      ],
    },
  },
  {
    files: ["src/pages/**"],
    rules: {
      "no-restricted-globals": [
        "error",
        ...["window", "document", "fetch", "localStorage", "sessionStorage", "navigator", "location"].map(
          (name) => ({
            name,
            message: "In pages, use the functions of the kit for the phone and the browser.",
          }),
        ),
      ],
    },
  },
  layer(["src/pages/**"], ["@capacitor/*"], "Use the functions of `phone` in the kit instead of plug-ins."),
  layer(
    ["src/pages/common/**", "src/components/**"],
    ["@capacitor/*", "@/pages/*", "!@/pages/common"],
    "Shared components must not import pages, and use the kit instead of plug-ins.",
  ),
);
