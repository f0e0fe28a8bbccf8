namespace Brimoth;

/// <summary>The training tab: permanent levels, paid with gold.</summary>
public sealed class CharacterViewStat() : CharacterViewBase(DesignUpgrade.Data.Type.Stat, "Prefab_Character_Stat_Item");
