using System.Numerics;
using MoveType = Brimoth.BattleObjectHero.MoveType;
using SkillFunctionType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Walks a unit: to its target, around its spawn point, or where the player steers it.</summary>
public sealed class UnitMover(BattleObjectHero unit)
{
    private const float WanderSpeedFactor = 0.5f;
    private const float WanderArrivalDistance = 5;
    private const int WanderLeast = -50;
    private const int WanderMost = 99;

    /// <summary>A shorter direction vector leaves the facing as it is.</summary>
    private const float TurnThreshold = 0.01f;

    private Vector3 _bornPosition;
    private Vector3 _moveAroundPosition;

    private BattleData Hub => unit._battleData;

    private bool IsPet => unit._petSummonData is not null;

    public void SetPosition(Vector3 pos) => unit.Node.Position = _bornPosition = _moveAroundPosition = FieldSpace.Ground(pos);

    /// <summary>A step towards the target. Without one, enemies wander and the player's side waits.</summary>
    public void Move()
    {
        if (!unit.IsFree)
        {
            return;
        }

        if (!unit.HasLivingTarget)
        {
            unit._target = unit._findNearTarget.FindTarget();
        }
        else if (unit._isUser)
        {
            unit.TurnToNearestTarget();
        }

        if (unit._target is { } target)
        {
            Approach(target);
        }
        else if (unit._isUser)
        {
            unit.ChangeAnimation(UnitAnimation.Idle);
        }
        else
        {
            MoveAround();
        }
    }

    /// <summary>False while the player does not steer this unit.</summary>
    public bool MoveDPad()
    {
        if (!unit.IsPlayer || Hub._battleDPad is not { } pad || !pad.IsUsing())
        {
            return false;
        }

        unit._target = null;
        var dir = pad.GetDir();
        if (BeginStep(dir))
        {
            // Each axis by itself, so that the unit slides along a wall.
            var step = dir * StepLength();
            var movedX = TryStep(new Vector3(step.X, 0, 0));
            var movedY = TryStep(new Vector3(0, step.Y, 0));
            if (movedX || movedY)
            {
                EndStep();
            }
        }

        unit.ClearAttackSchedule(onlyBaseSkill: true);
        return true;
    }

    /// <summary>One frame's step, which never passes the goal. False when a wall or an animation held the unit back.</summary>
    public bool WalkTo(Vector3 goal, float moveSpeedOffset = 1)
    {
        var dir = FieldSpace.Direction(unit.Position, goal);
        if (!BeginStep(dir))
        {
            return false;
        }

        var step = dir * Math.Min(StepLength() * moveSpeedOffset, Vector3.Distance(unit.Position, goal));
        if (!TryStep(Hub.Rules.MovesAlongX && !IsPet ? new Vector3(step.X, 0, 0) : step))
        {
            return false;
        }

        EndStep();
        return true;
    }

    /// <summary>A target found just now may stand within reach already: one frame of "run" between two blows would flash.</summary>
    private void Approach(BattleObjectBase target)
    {
        if (unit.CheckAttackDistance(attackGroundType: null, target, optionalAttackDistance: 0))
        {
            unit.ChangeAnimation(UnitAnimation.Idle);
        }
        else
        {
            WalkTo(target.Position);
        }
    }

    private void MoveAround()
    {
        if (Vector3.Distance(unit.Position, _moveAroundPosition) <= WanderArrivalDistance)
        {
            _moveAroundPosition = _bornPosition + new Vector3(WanderOffset(), WanderOffset(), 0);
        }

        if (Hub.Rules.MovesAlongX)
        {
            _moveAroundPosition.Y = unit.Position.Y;
        }

        if (!WalkTo(_moveAroundPosition, WanderSpeedFactor))
        {
            // A goal behind a wall counts as reached.
            _moveAroundPosition = unit.Position;
        }

        static int WanderOffset() => Util.Next(WanderLeast, WanderMost + 1);
    }

    private bool BeginStep(Vector3 dir)
    {
        if (!unit.IsFree && unit.GetCurrentAnimation() != UnitAnimation.Attack)
        {
            return false;
        }

        unit.ChangeAnimation(UnitAnimation.Run);
        if (dir.Length() > TurnThreshold)
        {
            unit.SetFlipX(dir.X > 0);
        }

        return true;
    }

    private float StepLength()
    {
        var speed = unit.PathWalk?._battlePatternMoveSpeed ?? unit._petSummonData?._designCharacter._moveSpeed ?? unit.GetMoveSpeed();
        var buff = (float)unit.GetBuffValue(SkillFunctionType.MoveSpeed_Buff, BuffCondition.AnyAttribute);
        var debuff = (float)unit.GetBuffValue(SkillFunctionType.MoveSpeed_Debuff, BuffCondition.AnyAttribute);
        return Math.Max(0, speed * (1 + buff + debuff)) * Time.Delta;
    }

    /// <summary>Pets pass through walls.</summary>
    private bool TryStep(Vector3 step)
    {
        var next = FieldSpace.Ground(unit.Position + step);
        if (!IsPet && BattleTileMap.IsCollision(unit.Node.Parent!.ToWorld(next), step))
        {
            return false;
        }

        unit.Node.Position = next;
        return true;
    }

    private void EndStep()
    {
        unit.SetMoveType(MoveType.Move);
        if (unit.IsPlayer || unit._isBoss)
        {
            Hub.UserFocus();
        }
    }
}
