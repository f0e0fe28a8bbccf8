global using Brimoth.Engine;
global using Brimoth.GameServer;
global using Brimoth.Harness;
global using static Brimoth.ItemIds;
global using static Brimoth.Harness.WorldIds;

// Tables, clock, settings and the running game are static.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
