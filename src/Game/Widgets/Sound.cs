namespace Brimoth;

/// <summary>
/// The sounds that code names. "___" stands for the folder's end; names without it are marks between the groups and
/// have no sound.
/// </summary>
public enum Sound
{
    None = 0,
    BGM___Title_BGM = 1,
    BGM___Intro_BGM = 2,
    BGM___Normal_BGM = 3,
    BGM___TowerStage_BGM = 4,
    BGM___Boss_BGM = 5,
    BGM___GuildBoss_BGM = 6,
    BGM___Trial_BGM = 7,
    BGM___WorldBoss_BGM = 8,
    BGM___PatternStage_BGM = 9,
    SE___UI_PopupClose = 10,
    SE___UI_PopupOpen = 11,
    SE___SE_ItemSell = 12,
    SE___SE_Scaffolding_Broken = 13,
    Priority_Start = 14,
    Priority_End = 15,
    SE_BGOff_Start = 16,

    /// <summary>These pause the music.</summary>
    SE_BGOff___Battle_Lose = 17,
    SE_BGOff___Battle_Win = 18,
    SE_BGOff_End = 19,
    SE_BGHold_Start = 20,
    SE_BGHold_End = 21,
    Max = 22,
}
