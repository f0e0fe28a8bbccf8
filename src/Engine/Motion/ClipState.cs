namespace Brimoth.Engine;

/// <summary>One clip of a player: how far it is, and what runs at its end.</summary>
public sealed class ClipState
{
    internal ClipState(string name, ClipFile clip)
    {
        Name = name;
        Clip = clip;
        Wrap = clip.Wrap switch
        {
            "loop" => Wrap.Loop,
            "pingpong" => Wrap.PingPong,
            _ => Wrap.Once,
        };
    }

    public string Name { get; }

    public float Seconds => Clip.Seconds;

    public Wrap Wrap { get; }

    public bool IsPlaying { get; internal set; }

    /// <summary>1 is one full pass; a repeating clip counts on.</summary>
    public double Progress => Seconds > 0 ? Elapsed / Seconds : 1;

    public float Speed { get; set; } = 1;

    /// <summary>Runs when the clip came to its end by itself; a repeating clip has none.</summary>
    public Action<ClipState>? Finished { get; set; }

    internal ClipFile Clip { get; }

    /// <summary>The seconds of all passes. A float would stand still after some days.</summary>
    internal double Elapsed { get; set; }

    internal int NextCall { get; set; }

    internal ClipTarget[]? Targets { get; set; }
}
