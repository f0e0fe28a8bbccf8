namespace Brimoth;

/// <summary>Level of one upgrade in one preset slot.</summary>
public sealed class UpgradeData
{
    public byte _slot;
    public int _designId;
    public int _level;
    public int _prevLevel;

    public DesignUpgrade.Data? GetDesignUpgrade() => TableManager.Get<DesignUpgrade>()?.GetData(_designId);
}
