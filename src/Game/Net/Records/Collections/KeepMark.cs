/*
 * Holds the level and fail count of one keep mark and looks up its table rows.
 */
namespace Brimoth;

/// <summary>Level of one keep mark.</summary>
public sealed class KeepMark
{
    public int _designId;
    public int _level;
    public int _failCount;

    public DesignKeepMark.Data? GetDesignKeepMark() => TableManager.Get<DesignKeepMark>()?.GetData(_designId);

    /// <summary>
    /// Found by the mark's type and level, hence null without a design row.
    /// </summary>
    public DesignKeepMarkEnchant.Data? GetDesignKeepMarkEnchant() =>
        GetDesignKeepMark() is { } row ? TableManager.Get<DesignKeepMarkEnchant>()?.GetData(row.keepMarktype, _level) : null;
}
