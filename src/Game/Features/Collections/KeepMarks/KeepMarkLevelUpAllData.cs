namespace Brimoth;

/// <summary>What levelling all has done to one keep mark.</summary>
public sealed record KeepMarkLevelUpAllData(int DesignId, int ItemId, int BeforeLevel, int AfterLevel, int Attempts)
{
    public bool IsSuccess => AfterLevel > BeforeLevel;
}
