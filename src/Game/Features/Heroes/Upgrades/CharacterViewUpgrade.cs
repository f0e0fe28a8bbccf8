namespace Brimoth;

/// <summary>Power-ups: levels that hold points until their preset is reset.</summary>
public sealed class CharacterViewUpgrade() : CharacterViewBase(DesignUpgrade.Data.Type.Upgrade, "Prefab_Character_Upgrade_Item");
