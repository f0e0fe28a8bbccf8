/*
 * Holds one value as text under a number, together with the previous text and the times of both.
 * The numbers come from eType, either directly or as the start of a range plus an id.
 */
namespace Brimoth;

/// <summary>A small value that the client keeps with the account.</summary>
public sealed class ClientSave
{
    public int _userId;
    /// <summary>
    /// An int rather than eType, since most numbers within a range have no name: Tutorial with id
    /// 12 gives 10000 + 12 = 10012.
    /// </summary>
    public int _type;
    public string _value = "";
    public DateTime _updateTime;
    public string _prevValue = "";
    public DateTime _prevUpdateTime;

    /// <summary>Numbers of the values. Where a name ends in a range, the id of a step, world, stage, entry or slot is added.</summary>
    public enum eType
    {
        /// <summary>
        /// The number identifies the stored value, so an existing one must not change, and a new
        /// one must stay clear of the ranges below.
        /// </summary>
        None = 0,
        ChangeName = 1,
        Intro = 2,
        NoAutoAds = 3,
        NoAds = 4,
        ContentReset = 5,
        StageRandomRewardDouble = 6,
        LastPlayStage = 7,
        LastUpgradeSlot = 8,
        OpenUpgradeSlot = 9,
        RetentionEvent = 36,
        Is7dMissionComplete = 37,
        ShowEgo = 38,
        AdsWorldCount = 500,
        AdsWorldUpdateTime = 501,
        AdsCoolTimeShopId = 502,
        AdsCoolTimeLastUpdateTime = 503,
        UserLastConnectTime = 504,
        LastBattleGuildBossTime = 505,
        RetentionPushID = 506,
        GuildFireCount = 507,
        LastPlayStage_Normal1 = 5000,
        LastPlayStage_Normal2 = 5001,
        LastPlayStage_Normal3 = 5002,
        MasteryPageShow = 6000,
        MasteryPageUse = 6001,
        PotentialPageShow = 6002,
        PotentialPageUse = 6003,
        /// <summary>
        /// An id of 1000 would already reach Tutorial_Max, so ids added here have to stay below
        /// that.
        /// </summary>
        Tutorial = 10000,
        Tutorial_Max = 11000,
        AdsRewardTime_Start = 20000,
        AdsRewardTime_End = 20100,
        /// <summary>
        /// Five numbers, 30000 to 30004, are free before SkillPassiveSlot begins, and three, 30005
        /// to 30007, before SkillSlotSave_Normal.
        /// </summary>
        SkillSlot = 30000,
        SkillPassiveSlot = 30005,
        SkillSlotSave_Normal = 30008,
        SkillSlotSave_Event = 30009,
        SkillSlotSave_World = 30010,
        PassiveSkillSlotSave_Normal = 31008,
        PassiveSkillSlotSave_Event = 31009,
        PassiveSkillSlotSave_World = 31010,
        SkillPresetName = 50000,
        SkillPresetName_Max = 50100,
        PassiveSkillPresetName = 50200,
        PassiveSkillPresetName_Max = 50300,
        OfflineRewardTime = 100000,
        WorldScenario = 110000,
        WorldScenario_Max = 120000,
        StageScenario = 130000,
        StageScenario_Max = 140000,
        ClearWorldScenario = 200000,
        ClearWorldScenario_Max = 210000,
        GuideContents = 300000,
        GuideContents_Max = 400000,
        /// <summary>
        /// One above GuideContents_Max and thus greater than the other numbers; a range added
        /// behind it would have to move it.
        /// </summary>
        Max = 400001,
    }
}
