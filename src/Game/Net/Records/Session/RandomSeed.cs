using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>The next position in the random number table, for one purpose.</summary>
public sealed class RandomSeed
{
    /// <summary>A number of <see cref="eType"/>.</summary>
    public int type;
    public int _seed;

    [JsonIgnore]
    public eType _type => (eType)type;

    public enum eType
    {
        None = 0,
        KeepMark = 1,
        RandomOption = 2,
        Max = 3,
    }
}
