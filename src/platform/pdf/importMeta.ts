/** The bundler takes `import.meta` from here. It fills this in for pages alone, and what decodes scans asks for it. */
Object.assign(globalThis, { __ExpoImportMetaRegistry: { url: location.href } });
