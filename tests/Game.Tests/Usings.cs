global using Brimoth.Engine;

// Tables, clock, settings and the running game are static.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
