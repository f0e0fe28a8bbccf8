global using Brimoth.Engine;
global using Brimoth.GameServer;
global using Brimoth.Harness;

// Tables, clock, settings and the running game are static.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
