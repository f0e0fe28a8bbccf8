namespace Brimoth.Engine;

/// <summary>A motion of nodes, NAME.clip as JSON. After its end the last values stay, unless it repeats.</summary>
public sealed class ClipFile
{
    public float Seconds { get; set; }

    /// <summary>"once", "loop" or "pingpong".</summary>
    public string Wrap { get; set; } = "once";

    public ClipTrack[] Tracks { get; set; } = [];

    /// <summary>Methods without arguments, called on the components of the clip's own node.</summary>
    public ClipCall[] Calls { get; set; } = [];
}

public sealed class ClipTrack
{
    /// <summary>Below the clip's node; empty is that node itself.</summary>
    public string Path { get; set; } = "";

    /// <summary>"position", "scale", "rotation" (x, y, z), "size" (width, height), "color" (r, g, b, a), "alpha", "active", "fill", "image".</summary>
    public string What { get; set; } = "";

    /// <summary>"linear", "in", "out", "inout", "back", "bounce" or "step", between each two keys.</summary>
    public string Ease { get; set; } = "inout";

    /// <summary>Seconds, then the values.</summary>
    public float[][] Keys { get; set; } = [];

    /// <summary>For "image": one name for each key.</summary>
    public string[] Images { get; set; } = [];
}

public readonly record struct ClipCall(float Time, string Method);
