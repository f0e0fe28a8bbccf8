using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>A soul stone on the board.</summary>
public sealed class SoulStone
{
    public long _idx;

    /// <summary>Below 1 in an answer: it is gone.</summary>
    public int _designId;
    public int _posX;
    public int _posY;

    /// <summary>The order in which the stones of the board are drawn.</summary>
    [JsonIgnore]
    public int _depthIndex;

    /// <summary>Moved here, and the server does not know yet.</summary>
    [JsonIgnore]
    public bool _positionUpdate;
}
