namespace Brimoth;

/// <summary>What screens show when something is won, raised or worn.</summary>
public sealed class ScreenEffectsPage() : EffectGrid(
    "FxData/UIFX/Prefab_",
    ("LevelUpEffect", 0.3f), ("SkillLvUPEffect", 0.3f), ("AltarLvUpEffect", 0.3f), ("SkillGetEffect", 0.25f), ("SkillFameUPEffect", 0.2f),
    ("EquimentEquip", 0.2f), ("CharmEnchant", 0.2f), ("CharmEnchant_Fail", 0.25f), ("Fx_Potential_Open", 0.2f),
    ("SoulStoneMergeEffect", 0.1f), ("Fx_Gatcha_01", 1.2f), ("Fx_Gatcha_02", 1.2f), ("Fx_Gatcha_03", 1.2f), ("Fx_Gatcha_04", 1.2f),
    ("Fx_Gatcha_05", 1.2f), ("Fx_Gatcha_06", 0.2f), ("Fx_Gatcha_Circle_05", 1.2f), ("Fx_Gatcha_mini_05", 1.2f),
    ("Fx_Gatcha_mini_Circle_05", 1.2f), ("Fx_WorldEventLabyrinth_TileOpen", 0.2f));
