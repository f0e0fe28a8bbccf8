using System.Text.Json;

namespace Brimoth.Pack;

/// <summary>An animation as it is written: see <see cref="Engine.RigAnimation"/>.</summary>
internal sealed class MotionSource
{
    public float Seconds { get; set; }

    public bool Loop { get; set; }

    public Dictionary<string, float[][]> Keys { get; set; } = [];

    public Dictionary<string, JsonElement[][]> Swap { get; set; } = [];

    /// <summary>Time, name, text.</summary>
    public JsonElement[][] Events { get; set; } = [];
}
