/** Served by the development server: diagnostics and developer tools are on. */
export const IS_TEST_BUILD = import.meta.env.MODE === 'development'
