namespace Brimoth;

/// <summary>The result of "Enchant all" for one keep mark.</summary>
public sealed record KeepMarkLevelUpAllData(int DesignId, int ItemId, int BeforeLevel, int AfterLevel, int Attempts)
{
    public bool IsSuccess => AfterLevel > BeforeLevel;
}
