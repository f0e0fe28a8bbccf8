using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Skill functions that make an unseen copy of the actor, which carries an aura over the field.</summary>
internal static class SummonSkills
{
    /// <summary>The summon outlives its aura by so many seconds.</summary>
    private const float ExtraLifetime = 0.2f;
    private const int AuraSecondsIndex = 2;

    /// <summary>Values: the function of the aura and, for a dashing summon, that of its dash.</summary>
    public static void Summon(in SkillCast cast)
    {
        var count = cast.Kind == Kind.Summon_Dash ? 2 : 1;
        var table = TableManager.Require<DesignSkillFunction>();
        var functions = cast.Function._convertBuffValues.Take(count).SelectMany(id => table.GetData(id) ?? []).Take(count).ToList();
        if (functions.Count < count || cast.Actor is not BattleObjectHero actor)
        {
            return;
        }

        var stays = cast.Kind == Kind.Summon_Reflect_Buff_NotMove;
        var aura = cast.Step with { Function = functions[0] };
        var life = aura.Value(AuraSecondsIndex) + ExtraLifetime;
        var summon = actor._battleData.UserSkillSummon(actor, (stays ? cast.Target : actor).Position, life, actor._isShadowUser);
        summon._dontMove = stays;
        foreach (var function in functions)
        {
            summon.ActionSkill(summon, cast.Skill, cast.Step with { Function = function });
        }
    }
}
