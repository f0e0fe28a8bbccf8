namespace Brimoth.GameServer;

/// <summary>What a product changes besides the goods; both the purchase and the mail that brings one report it.</summary>
public sealed class Delivery
{
    public List<ShopRecord> Records { get; } = [];

    public List<ShopMonthly> Monthly { get; } = [];

    /// <summary>To be received at once.</summary>
    public List<Storage> Mails { get; } = [];

    public SpecialMissionGroupData SpecialMission { get; set; } = new();

    public List<EventShopDaily>? Daily { get; set; }
}
