using System.Diagnostics;
using System.Runtime;

namespace Brimoth.Bench;

/// <summary>How long something took, and where the time went. Far less CPU time than wall time means a busy machine, or a wait.</summary>
internal readonly record struct FrameCost(TimeSpan Wall, TimeSpan Cpu, TimeSpan GarbageCollection, TimeSpan Jit)
{
    public double Milliseconds => Wall.TotalMilliseconds;

    /// <summary>The totals of the process; the difference of two is the cost of what ran in between.</summary>
    public static FrameCost SoFar() => new(
        Stopwatch.GetElapsedTime(0), Environment.CpuUsage.TotalTime,
        GC.GetTotalPauseDuration(), JitInfo.GetCompilationTime(currentThread: true));

    public static FrameCost operator -(FrameCost after, FrameCost before) =>
        new(after.Wall - before.Wall, after.Cpu - before.Cpu, after.GarbageCollection - before.GarbageCollection, after.Jit - before.Jit);

    public override string ToString() =>
        $"{Milliseconds:F1} ms (CPU {Cpu.TotalMilliseconds:F1}, GC {GarbageCollection.TotalMilliseconds:F1}, JIT {Jit.TotalMilliseconds:F1})";
}
