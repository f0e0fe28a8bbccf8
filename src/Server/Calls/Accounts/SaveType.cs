namespace Brimoth.GameServer;

/// <summary>Numbers of client saves that mean something to the server.</summary>
public static class SaveType
{
    public const int NoAutoAds = 3;
    public const int NoAds = 4;
    public const int ContentReset = 5;
    public const int StageRandomRewardDouble = 6;
    public const int LastPlayStage = 7;
    public const int OpenUpgradeSlot = 9;
    public const int SevenDayMission = 37;
    public const int RetentionPush = 506;
    public const int PresetNames = 50000;
    public const int PresetNamesEnd = 50300;
    public const int GuideContents = 300000;
    public const int Max = 400000;

    /// <summary>They carry rights: what a client sends under them is dropped.</summary>
    public static readonly int[] OnlyServer =
        [NoAutoAds, NoAds, ContentReset, StageRandomRewardDouble, OpenUpgradeSlot, SevenDayMission, RetentionPush];
}
