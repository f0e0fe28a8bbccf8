namespace Brimoth;

/// <summary>What the battle shows on a unit: hits, healing and status effects.</summary>
public sealed class SkillEffectsPage() : EffectGrid(
    "FxData/Skill/Skill_",
    ("HitCut", 0.1f), ("HitCross", 0.14f), ("HitThump", 0.1f), ("HitPierce", 0.08f), ("HitFrost", 0.15f), ("HitLight", 0.1f),
    ("HitClaws", 0.1f), ("HitBite", 0.1f), ("HitSplat", 0.1f), ("HitHeavy", 0.1f), ("HitFire", 0.15f), ("HitFirework", 0.2f),
    ("HitIce", 0.3f), ("HitShards", 0.15f), ("HitLightning", 0.06f), ("HitWind", 0.15f), ("HitThorns", 0.1f), ("Heal", 0.5f),
    ("Mana", 0.5f), ("CoolDown", 0.25f), ("Regain", 1.2f), ("Song", 1.2f), ("Hardened", 1.2f), ("Gloom", 1.2f), ("Circle", 1f),
    ("Stun", 1.2f), ("Freeze", 1.2f), ("Burn", 1.2f), ("Poison", 1.2f), ("Shield", 1.2f), ("ShieldCount", 1.2f), ("Guard", 1.2f),
    ("Grudge", 1.2f), ("Thorns", 1.2f));
