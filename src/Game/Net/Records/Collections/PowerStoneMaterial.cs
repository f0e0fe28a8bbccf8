namespace Brimoth;

/// <summary>The step that a material slot has reached.</summary>
public sealed class PowerStoneMaterial
{
    public int _slot;
    public int _step;

    public DesignPowerStoneMaterial.Data? GetDesignPowerStoneMaterial() =>
        TableManager.Get<DesignPowerStoneMaterial>()?.GetData(_slot, _step);
}
