/*
 * Gives the special client save types as int constants, so that they compare directly with the
 * type of a save and can stand in patterns. StoreClientSaves uses them to decide which saves it
 * drops, checks or stores.
 */
namespace Brimoth.GameServer;

/// <summary>Numbers of client saves that mean something to the server.</summary>
public static class SaveType
{
    public const int ChangeName = (int)ClientSave.eType.ChangeName;
    public const int NoAutoAds = (int)ClientSave.eType.NoAutoAds;
    public const int NoAds = (int)ClientSave.eType.NoAds;
    public const int ContentReset = (int)ClientSave.eType.ContentReset;
    public const int StageRandomRewardDouble = (int)ClientSave.eType.StageRandomRewardDouble;
    public const int LastPlayStage = (int)ClientSave.eType.LastPlayStage;
    public const int OpenUpgradeSlot = (int)ClientSave.eType.OpenUpgradeSlot;
    public const int SevenDayMission = (int)ClientSave.eType.Is7dMissionComplete;
    public const int RetentionPush = (int)ClientSave.eType.RetentionPushID;
    /// <summary>
    /// Start of the preset names; the range runs up to PresetNamesEnd, which is itself outside it.
    /// </summary>
    public const int PresetNames = (int)ClientSave.eType.SkillPresetName;
    public const int PresetNamesEnd = (int)ClientSave.eType.PassiveSkillPresetName_Max;
    public const int GuideContents = (int)ClientSave.eType.GuideContents;
    /// <summary>
    /// The highest type that StoreClientSaves still takes; those above GuideContents need its
    /// approval.
    /// </summary>
    public const int Max = (int)ClientSave.eType.GuideContents_Max;

    /// <summary>They carry rights: what a client sends under them is dropped.</summary>
    public static readonly int[] OnlyServer =
        [NoAutoAds, NoAds, ContentReset, StageRandomRewardDouble, OpenUpgradeSlot, SevenDayMission, RetentionPush];
}
