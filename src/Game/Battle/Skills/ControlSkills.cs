using System.Numerics;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Crowd control: stun, freeze, knock-back and gather. A dashing unit is immune to all but gather.</summary>
internal static class ControlSkills
{
    private const int OwnSide = 1;

    public static void Stun(in SkillCast cast)
    {
        if (Duration(cast, Kind.Stun_Resist) is { } time)
        {
            cast.Target.Stun(MathF.Max(cast.Target._stunTime, time));
        }
    }

    public static void Freeze(in SkillCast cast)
    {
        if (Duration(cast, Kind.Freeze_Resist) is { } time)
        {
            cast.Target.Freeze(time);
            cast.Actor._battleData.AddCancelAttackSchedule(cast.Target);
        }
    }

    /// <summary>Values: distance (negative pulls), seconds.</summary>
    public static void KnockBack(in SkillCast cast)
    {
        if (PrepareKnockBack(cast, cast.Value(0), cast.Value(1), Reach.BoxOffset(cast.Actor)) is var (move, time))
        {
            cast.Target.KnockBack(cast.Actor, move, time);
            cast.ShowHit(cast.Target);
        }
    }

    /// <summary>Values: axis (0 for x), distance, seconds, and maybe the height.</summary>
    public static void KnockBackAxis(in SkillCast cast)
    {
        var values = cast.Function._value;
        var axisX = values[0] == 0;
        var offset = Reach.BoxOffset(cast.Actor) * (axisX ? Vector2.UnitX : Vector2.UnitY);
        if (PrepareKnockBack(cast, cast.Value(1), cast.Value(2), offset) is var (move, time))
        {
            cast.Target.KnockBackAxis(cast.Actor, axisX, move, time, values.Count > 3 ? values[3] : UnitLeaps.KnockBackHeight);
            cast.ShowHit(cast.Target);
        }
    }

    /// <summary>Pulls units to the target. Values: range, seconds, whose units (1 for the target's own side, 2 for the other).</summary>
    public static void Gather(in SkillCast cast)
    {
        var center = cast.Target;
        foreach (var unit in cast.Setting(2) == OwnSide ? center.Allies : center.Opponents)
        {
            if (!unit._isDeath && unit != center && !IsOnPath(unit) && center.CanAttack(unit, cast.Value(0)))
            {
                var (move, time) = Resist(unit, Kind.Gather_Resist, -Reach.Gap(unit.Position, center), cast.Value(1));
                unit.KnockBack(center, move, time);
                cast.ShowHit(unit);
            }
        }
    }

    /// <summary>Null when the target is immune.</summary>
    private static float? Duration(in SkillCast cast, Kind resistance)
    {
        if (cast.Target._dashData.IsActive())
        {
            return null;
        }

        var resist = (float)(cast.Target.UseBuff(resistance)?._value ?? 0);
        return resist > -1 ? cast.Value(0) * (resist + 1) : null;
    }

    /// <summary>The distance and time after the target's resistance; null when it is immune.</summary>
    private static (float Move, float Time)? PrepareKnockBack(in SkillCast cast, float move, float time, Vector2 actorOffset)
    {
        var (actor, target) = (cast.Actor, cast.Target);
        if (target.UseBuff(Kind.KnockBack_Immune)?._value >= 1 || target._dashData.IsActive() || IsOnPath(target))
        {
            return null;
        }

        actor.SetTarget(null);
        (move, time) = Resist(target, Kind.KnockBack_Resist, move, time);

        // A pull ends at the edge of the actor's box.
        var gap = Reach.Gap(target.Position, actor.Position, actorOffset, Reach.BoxWidth(actor));
        return (move < 0 ? MathF.Max(move, -gap) : move, time);
    }

    private static (float Move, float Time) Resist(BattleObjectBase unit, Kind resistance, float move, float time) =>
        unit.UseBuff(resistance) is { } buff ? (move * ((float)buff._value + 1), time * (buff._count + 1)) : (move, time);

    /// <summary>The monsters of a wave never leave their path.</summary>
    private static bool IsOnPath(BattleObjectBase unit) => !unit._isUser && unit._battleData.Rules.Mode == WorldRules.ModeKind.Waves;
}
