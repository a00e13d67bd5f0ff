// Every function that is exported from here becomes a method of the factory.
export {}
