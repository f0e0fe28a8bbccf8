using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Harness;

/// <summary>
/// What a hero's stats are worth in the fights of a normal stage: how fast he wins, times how long he stands. Combat power doesn't tell:
/// it counts every hit as a critical one, and leaves out what rings, belts, pets and patterns add.
/// </summary>
public sealed class Strength(Character hero, DesignStage.Data stage)
{
    private const double SecondsOfFight = 20;

    /// <summary>What the usual skill costs, what it does against a plain hit, and how many are cast a second when mana is no matter.</summary>
    private const double SkillMana = 17, SkillHits = 4.5, MostCasts = 1;

    /// <summary>The number is the type of the monster. Each of a crowd strikes with a part of its attack, a boss with more than that.</summary>
    private static readonly (int Type, int Targets, double KillsPerSecond, double Blow) Crowd = (1, 2, 1, 0.34), Boss = (2, 1, 0, 1.16);

    private readonly Character _foe = TableManager.Require<DesignCharacterGroup>().GetData(stage._respawnCharacterGroup[0])![0].GetCharacter(stage);

    /// <summary>Half of it against a crowd, half against a boss.</summary>
    public double Value => Math.Sqrt(DamagePerSecond(Crowd) * SecondsAlive(Crowd) * DamagePerSecond(Boss) * SecondsAlive(Boss));

    /// <summary>Against one who stands alone.</summary>
    public double AgainstBoss => DamagePerSecond(Boss) * SecondsAlive(Boss)
        * ContentsFunction.GetNearDamageValue((int)FunctionType.around_damage_up_under, 1, nearEnemy: 1);

    private double DamagePerSecond((int Type, int Targets, double KillsPerSecond, double Blow) kind)
    {
        var attack = hero.GetAttack(stage, _foe);
        var boosted = attack * hero.GetBeltAttack(stage, _foe) * hero.GetRingAttack(stage, _foe) * hero.GetSoulStoneAttack(stage, _foe)
            * hero.GetPatternAttack1(stage, _foe) * hero.GetPatternAttack2(stage, _foe) * hero.GetPatternAttack3(stage, _foe)
            * hero.GetPetAttack(stage, _foe);
        var hit = new HitFormula(attack, boosted, _foe.GetDefence(stage, hero), hero.GetAttackDefenceIgnore(stage, _foe), 0, 1).Hit(1, false, false);
        var critical = 1 + (Math.Min(1, Of(FunctionType.critical_percentage, "criticalPercentage"))
            * (Of(FunctionType.critical_damage, "criticalDamage") - 1));
        var type = kind.Type == Boss.Type ? FunctionType.boss_monster_damage_up : FunctionType.normal_monster_damage_up;
        return hero.GetDamageCalc(hit, stage, _foe) * critical * ContentsFunction.GetValueCustomCondition((int)type, 1, hero, kind.Type)
            * (hero.GetAttackSpeed(stage) + (CastsPerSecond(kind.KillsPerSecond) * SkillHits * kind.Targets * SkillFactor()));
    }

    private double CastsPerSecond(double killsPerSecond)
    {
        var mana = hero.GetMp(stage) * ((1 / SecondsOfFight) + Of(FunctionType.heal_mp_percentage, "mpRegainMaxPercentage")
            + (killsPerSecond * Of(FunctionType.killheal_mp_percentage, "mpMonsterKillRegainMaxPercentage")));
        return 1 / ((Of(FunctionType.Skill_NeedMP, SkillMana) / mana) + Of(FunctionType.Skill_CoolTime, 1 / MostCasts));
    }

    private double SkillFactor() => TableManager.Require<DesignCharacterSkill>().GetList(DesignCharacterSkill.Data.Category.Active)!
        .Average(skill => 1 + hero.GetSkillDamage(skill._skillId, stage, _foe) + hero.GetSkillAttributeDamage(skill._skillId, stage, _foe));

    private double SecondsAlive((int Type, int Targets, double KillsPerSecond, double Blow) kind)
    {
        var attack = _foe.GetAttack(stage, hero);
        var hit = new HitFormula(attack, attack, hero.GetDefence(stage, _foe), 0, 0, 1).Hit(kind.Blow, false, false);
        var recovery = Of(FunctionType.heal_hp_percentage, "hpRegainMaxPercentage")
            + (kind.KillsPerSecond * Of(FunctionType.killheal_hp_percentage, "hpMonsterKillRegainMaxPercentage"));
        return hero.GetHp(stage) * (1 + (recovery * SecondsOfFight)) / _foe.GetDamageCalc(hit, stage, hero);
    }

    private double Of(FunctionType type, string config) => Of(type, TableManager.Require<DesignGameConfig>().GetGameConfigDouble(config));

    private double Of(FunctionType type, double value) => ContentsFunction.GetValue((int)type, value, hero, 0, stage, _foe);
}
