namespace Brimoth.Engine;

/// <summary>What a motion does at its end.</summary>
public enum Wrap
{
    Once,
    Loop,
    PingPong,
}

internal static class WrapExtensions
{
    /// <summary>The place in the motion, from 0 to 1, after so many passes.</summary>
    public static float At(this Wrap wrap, double passes) => (float)(wrap switch
    {
        Wrap.Loop => passes % 1,
        Wrap.PingPong => 1 - Math.Abs(1 - (passes % 2)),
        _ => Math.Min(passes, 1),
    });
}
