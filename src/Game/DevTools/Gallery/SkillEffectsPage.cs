namespace Brimoth;

/// <summary>What the battle shows of skills.</summary>
public sealed class SkillEffectsPage() : EffectGrid(
    "FxData/Skill/Skill_",
    ("Hit", 0.1f), ("HitSmall", 0.1f), ("HitHeavy", 0.1f), ("HitFire", 0.15f), ("HitIce", 0.3f), ("HitLightning", 0.06f),
    ("HitWind", 0.15f), ("HitThorns", 0.1f), ("Heal", 0.5f), ("Mana", 0.5f), ("Arrow", 0.5f), ("Spark", 0.5f), ("Lantern", 0.5f),
    ("Seed", 0.5f), ("Ember", 0.5f), ("CastFire", 0.25f), ("CastIce", 0.25f), ("CastLightning", 0.25f), ("CastWind", 0.25f),
    ("CastLight", 0.25f), ("CastSong", 0.6f), ("CoolDown", 0.25f), ("Circle", 1.2f), ("Gloom", 0.3f), ("Stun", 1.2f),
    ("Freeze", 1.2f), ("Burn", 1.2f), ("Poison", 1.2f), ("Shield", 1.2f), ("ShieldCount", 1.2f), ("Guard", 1.2f), ("Thorns", 1.2f));
