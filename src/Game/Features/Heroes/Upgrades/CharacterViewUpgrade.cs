namespace Brimoth;

/// <summary>The power-up tab: levels that reserve points until their preset is reset.</summary>
public sealed class CharacterViewUpgrade() : CharacterViewBase(DesignUpgrade.Data.Type.Upgrade, "Prefab_Character_Upgrade_Item");
