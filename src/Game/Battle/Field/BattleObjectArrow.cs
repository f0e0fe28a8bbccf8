/*
 * Carries one hit from attacker to target. Init reads both positions once, places and turns the
 * node, and starts a jump tween whose end calls Hit. A flight with a destroy time lands its hit
 * within Init instead, and only its removal waits. Either way Remove hands the record back to the
 * pool, so the projectile must not use it afterwards. Each Init overwrites the attacker and the
 * record, which lets the node serve again.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>A projectile: flies to where its target stood when it was fired, and lands its hit there.</summary>
public sealed class BattleObjectArrow : Component
{
    /// <summary>So much of the way from a hero's middle to his feet shots are drawn lower: a crowd's would hide his face.</summary>
    private const float HeroAim = 0.65f;

    private BattleObjectHero _attacker = null!;
    private BattleThrowManager.ArrowData _arrowData = null!;
    private Action<Node, int, int>? _hit;

    public void Init(BattleObjectHero attacker, BattleThrowManager.ArrowData arrowData, ArrowFlight flight)
    {
        (_attacker, _arrowData) = (attacker, arrowData);
        var (start, end) = Course(flight.IsOnGround);
        // Measured before the look offsets are added, so shifts that are only drawn don't change
        // how long the flight takes.
        var distance = Vector3.Distance(start, end);
        (start, end) = (start + attacker.LookOffset, end + LookOffsetOf(arrowData._target, flight.IsOnGround));
        Node.Position = start;
        if (!flight.NoRotation)
        {
            BattleObjectEffect.Aim(Node, start - end);
        }

        Node.SetActive(true);
        TargetRenderQChanger.BuildTargetRenderQ(Node, attacker._renderTarget, attacker._renderQValue + 1);
        if (flight.DestroyTime > 0)
        {
            Invoke(Remove, flight.DestroyTime);
            TargetHit();
            return;
        }

        // The flight lasts distance / speed. With the default height of 10, a shot over 500 units
        // sideways gets an arc of 500 / 1000 * 10 = 5. The delegate is made once and kept for
        // later shots.
        TweenJump.Begin(Node, distance / flight.Speed, start, end, flight.ArcHeight(end.X - start.X))
            .SetEndDelegate(_hit ??= Hit);
    }

    private (Vector3 Start, Vector3 End) Course(bool isOnGround)
    {
        var target = _arrowData._target;
        var isLeft = _attacker.Position.X < target.Position.X;
        var muzzle = _attacker.GetArrowAttackOffset(isLeft, _arrowData._designSkill);
        return isOnGround
            ? (_attacker.Position + muzzle, target.Position)
            : (_attacker.GetCenterPos() + muzzle, target.GetCenterPos() + target.GetHitOffset(isLeft));
    }

    /// <summary>
    /// If a hero's centre is 100 above his feet, the shot ends 65 below the centre. Only the drawn
    /// end moves, as the hit goes to the recorded target anyway.
    /// </summary>
    private static Vector3 LookOffsetOf(BattleObjectBase target, bool isOnGround) =>
        target._isUser && !isOnGround ? target.LookOffset + ((target.Position - target.GetCenterPos()) * HeroAim) : target.LookOffset;

    private void Hit(Node node, int userData1, int userData2)
    {
        try
        {
            TargetHit();
        }
        finally
        {
            // Runs even if the hit throws, or the record would stay marked as in use and the
            // projectile would stay visible.
            Remove();
        }
    }

    private void TargetHit()
    {
        // A shot whose attacker is no longer alive lands without effect.
        if (!_attacker.Alive())
        {
            return;
        }

        var (hub, hit) = (_attacker._battleData, _arrowData);
        hub.ClearCancelAttackSchedule();
        SkillHit.Land(_attacker, hit._target, hit._rangeList, hit._designSkill, hit._step);
        hub.CancelAttackSchedule();
    }

    private void Remove()
    {
        _arrowData._isUse = false;
        Node.SetActive(false);
    }
}
