using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>The option rolled into one slot of a legend or a skill.</summary>
public sealed class RandomOption
{
    /// <summary>A number of <see cref="eType"/>.</summary>
    public int type;

    /// <summary>The item that carries the option.</summary>
    public int _itemId;

    /// <summary>The number of the option on its item, from 1.</summary>
    public int _slot;
    public int _designId;

    /// <summary>Kept by further rolls.</summary>
    public bool _isLock;

    [JsonIgnore]
    public eType _type => (eType)type;

    public enum eType
    {
        None = 0,
        Legend = 1,
        Skill = 2,
        Max = 3,
    }

    public RandomOption Copy() => (RandomOption)MemberwiseClone();

    /// <summary>Null for a slot that was never rolled.</summary>
    public DesignRandomOptionMagic.Data? GetDesignRandomOptionMagic() => TableManager.Get<DesignRandomOptionMagic>()?.GetData(_designId);
}
