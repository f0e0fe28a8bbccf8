using System.Numerics;
using MoveType = Brimoth.BattleObjectHero.MoveType;
using SkillFunctionType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Carries a unit through the air: thrown by a knock-back, or onto the targets of its dash.</summary>
public sealed class UnitLeaps(BattleObjectHero unit)
{
    public const float KnockBackHeight = 40;

    /// <summary>How far before a wall each kind of leap ends.</summary>
    private const float KnockBackWallGap = 100;
    private const float DashWallGap = 20;

    private readonly List<SkillTarget.SkillTargetData> _dashTargets = [];

    private DashData DashData => unit._dashData;

    private Vector3 Start => FieldSpace.Flat(unit.Position);

    /// <summary>Away from the attacker; to the right when both stand on one spot.</summary>
    public static Vector3 KnockBackDirection(Vector3 position, Vector3 attacker)
    {
        var away = FieldSpace.Flat(position - attacker);
        return away.Length() < 1 ? Vector3.UnitX : Vector3.Normalize(away);
    }

    /// <summary>The end of a leap of that length, or <paramref name="gap"/> before the wall when that comes first.</summary>
    public static Vector3 StopAtWall(Vector3 start, Vector3 dir, float length, Vector3 wall, float gap)
    {
        var end = start + (dir * length);
        return Vector3.Distance(end, wall) > 1 && Vector3.Distance(start, wall) < length ? wall - (dir * gap) : end;
    }

    /// <param name="axes">1 for each axis along which the unit is thrown, 0 for the other.</param>
    public void KnockBack(BattleObjectBase attacker, Vector3 axes, float move, float time, float height)
    {
        var dir = KnockBackDirection(unit.Position, attacker.Position) * axes;
        // The knock-back replaces the leap of a running dash, whose landing would have ended that dash.
        DashData.Clear();
        unit._isKnockBack = true;
        Leap(LeapEnd(dir, move, KnockBackWallGap), time, height, EndKnockBack);
        unit.ClearAttackSchedule(onlyBaseSkill: false);
        unit.InterruptAnimation();
        unit.SetMoveType(MoveType.Knockback);
    }

    /// <summary>The next leap, to a target that is sought anew. The dash ends when there is none.</summary>
    public void Dash()
    {
        if (DashData is not { _designSkill: { } skill, _designSkillFunction: { } function })
        {
            return;
        }

        unit._target = null;
        if (FindDashTarget() is not { } target)
        {
            DashData.Clear();
            return;
        }

        unit.ClearAttackSchedule(onlyBaseSkill: true);

        // Passing through "idle" restarts the animation for each leap.
        unit.ChangeAnimation(UnitAnimation.Idle);
        unit.ChangeAnimation(skill._actionAnimation);
        unit.Face(target);

        var start = Start;
        var goal = new Vector3(target.Position.X, unit._battleData.Rules.MovesAlongX ? start.Y : target.Position.Y, 0);
        var end = LeapEnd(FieldSpace.Direction(start, goal), Vector3.Distance(start, goal), DashWallGap);

        // The leap takes the place of a knock-back, whose end then never comes.
        unit._isKnockBack = false;
        Leap(end, DashData._moveSpeed, function._functionType == SkillFunctionType.JumpDash ? DashData._optionValue : 0, EndDash);
        if (unit.AddEffect(function._arrowEffect, unit.GetHitOffset(unit.GetFlipX())) is { } trail)
        {
            BattleObjectEffect.Aim(trail, start - end);
        }

        unit.SetMoveType(MoveType.Dash);
    }

    /// <summary>Ends a leap where it is, without its landing.</summary>
    public void Stop()
    {
        DashData.Clear();
        unit.Node.Get<TweenJump>()?.StopJump();
    }

    private BattleObjectBase? FindDashTarget()
    {
        if (DashData._targetSkill is null)
        {
            return null;
        }

        unit.FindTarget(_dashTargets, DashData._targetSkill, DashData._baseSkillLevel, DashData._contentsSkillLevel);
        if (_dashTargets is not [{ _targetList: [var first, ..] }, ..])
        {
            return null;
        }

        DashData._rangeList.Clear();
        DashData._rangeList.AddRange(first._rangeList);
        return DashData._target = first._target;
    }

    private Vector3 LeapEnd(Vector3 dir, float length, float wallGap)
    {
        var field = unit._battleData._battleCalcPosition;
        var wall = BattleTileMap.CollisionCorrectJumpPos(unit.Node.WorldPosition, dir, field.GetWorldPos(Start + (dir * length)));
        return StopAtWall(Start, dir, length, FieldSpace.Flat(field.GetLocalPostion(wall)), wallGap);
    }

    private void Leap(Vector3 end, float seconds, float height, Action<Node, int, int> landing) =>
        TweenJump.Begin(unit.Node, seconds, unit.Position, FieldSpace.Ground(end), height).SetEndDelegate(landing);

    private void EndKnockBack(Node node, int userData1, int userData2)
    {
        unit._isKnockBack = false;
        unit.SetMoveType(MoveType.Move);
    }

    private void EndDash(Node node, int userData1, int userData2)
    {
        unit.SetMoveType(MoveType.Move);
        Strike(DashData._target, DashData._damageCastingTimeAttackEffect);
        for (var i = 0; i < DashData._rangeList.Count; i++)
        {
            Strike(DashData._rangeList[i], castEffect: 0);
        }

        unit.ChangeAnimation(UnitAnimation.Idle);
        if (DashData._designSkillFunction?._functionType == SkillFunctionType.Dash && --DashData._optionValue > 0)
        {
            Dash();
        }
        else
        {
            DashData.Clear();
        }

        unit.AttackHeal();
    }

    private void Strike(BattleObjectBase? target, int castEffect)
    {
        if (target is { _isDeath: false } && DashData is { _designSkill: { } skill, _designSkillFunction: { } function })
        {
            unit.ManualAttack(target, new()
            {
                Skill = skill,
                Function = function,
                SkillOffset = DashData._value,
                Effect = DashData._damageEffect,
                CastEffect = castEffect,
            });
        }
    }
}
