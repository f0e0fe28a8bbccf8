namespace Brimoth;

/// <summary>Training: levels that are bought for good.</summary>
public sealed class CharacterViewStat() : CharacterViewBase(DesignUpgrade.Data.Type.Stat, "Prefab_Character_Stat_Item");
