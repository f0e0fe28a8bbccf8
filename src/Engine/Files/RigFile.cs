using System.Text.Json.Serialization;

namespace Brimoth.Engine;

/// <summary>
/// A cut-out skeleton, NAME.rig as JSON, beside the atlas of the same name. The ground point is (0, 0), y grows
/// downwards, angles are degrees clockwise.
/// </summary>
public sealed class RigFile
{
    [JsonIgnore]
    public string Name { get; set; } = "";

    /// <summary>The pictures of its parts; nothing but the drawing asks for them.</summary>
    [JsonIgnore]
    public Atlas? Atlas { get; set; }

    /// <summary>Parents first.</summary>
    public RigBone[] Bones { get; set; } = [];

    /// <summary>In drawing order, back to front.</summary>
    public RigSlot[] Slots { get; set; } = [];

    public Dictionary<string, RigSkin> Skins { get; set; } = [];

    public Dictionary<string, RigAnimation> Animations { get; set; } = [];
}

public sealed class RigBone
{
    public string Name { get; set; } = "";

    /// <summary>Index of the parent; -1 for the root.</summary>
    public int Parent { get; set; } = -1;

    public float X { get; set; }

    public float Y { get; set; }

    public float Angle { get; set; }

    public float Scale { get; set; } = 1;
}

public sealed class RigSlot
{
    public string Name { get; set; } = "";

    public int Bone { get; set; }
}

public sealed class RigSkin
{
    /// <summary>
    /// Slot to the image of its part in the atlas; "" shows nothing. A part has a second image, NAME.rim: all rims are
    /// drawn before all parts, which gives the figure one outline.
    /// </summary>
    public Dictionary<string, string> Parts { get; set; } = [];

    /// <summary>Short names that animations use for other parts, to their images.</summary>
    public Dictionary<string, string> Swaps { get; set; } = [];

    /// <summary>The stance: bone to angle, x, y, scale x, scale y; added to the rig's own place, scales multiply.</summary>
    public Dictionary<string, float[]> Pose { get; set; } = [];

    /// <summary>Left, top, right, bottom of the set-up pose at scale 1.</summary>
    public float[] Bounds { get; set; } = [0, 0, 0, 0];
}

public sealed class RigAnimation
{
    public float Seconds { get; set; }

    public bool Loop { get; set; }

    /// <summary>
    /// Bone to keys of time (0 to 1), angle, x, y, scale x, scale y, skew, added to the stance; scales multiply. Between
    /// keys k eases as k * k * (3 - 2k).
    /// </summary>
    public Dictionary<string, float[][]> Keys { get; set; } = [];

    /// <summary>Slot to steps: from this time (0 to 1) on, this short name; "" is the slot's own part, "none" hides it.</summary>
    public Dictionary<string, RigSwap[]> Swaps { get; set; } = [];

    public RigEvent[] Events { get; set; } = [];
}

public readonly record struct RigSwap(float Time, string Part);

/// <summary>"Sound_Key" with a text plays that sound.</summary>
public readonly record struct RigEvent(float Time, string Name, string Text);
