namespace Brimoth.GameServer;

/// <summary>The presets of upgrades.</summary>
public static class UpgradeSlots
{
    /// <summary>The preset slots that were bought.</summary>
    public static List<byte> Of(Call call) => UpgradeRules.ReadOpenSlots(call.Account.Find(SaveType.OpenUpgradeSlot)?._value);
}
