/*
 * Remembers the requested animation in _animationState, because the clip that plays may carry the
 * prefix that ClipOf adds. Requests for victory, death and idle all go through ChangeAnimation,
 * which skips them while no rig file is loaded. CompleteAnimation then returns a finished single
 * motion to idle, or destroys the object after a death.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Draws a figure from its own template. Its collider comes from the actor row, and its victory pose is one attack.</summary>
public class CharacterResSprite : CharacterResBase
{
    /// <summary>When false, the figure plays "death" instead of showing the tomb.</summary>
    public bool _isTombDeath = true;

    private string _animationState = "";
    private bool _isStopped;

    protected override Node Figure => Root.Require("BaseScale");

    private Node Root => Node.Require("Root");

    protected override Rig? UpdateRes(string folder, string name)
    {
        // The old figure goes first, so a template that is not found leaves the node empty and the
        // result null.
        Figure.RemoveChildren();
        Root.Scale = new Vector3(_scale, _scale, 1);
        return ResManager.GetObject(folder, name) is { } template ? Figure.AddChild(template).GetBelow<Rig>() : null;
    }

    public override void Pool()
    {
        base.Pool();
        // Without this, a figure that was last idle would ignore the next request for idle, as
        // ChangeAnimation skips a repeat.
        _animationState = "";
    }

    protected override void InitCollider()
    {
        _collider = Root.Require<Collider>();
        _collider.Center = new Vector3(0, _designActor._boxSizeY / 2, 0);
        SetColliderSize(_designActor._boxSizeX, _designActor._boxSizeY);
    }

    public override void SetColliderSize(float width, float height) => _collider?.Size = new Vector3(width, height, 0);

    public override void ShowShadow(bool isShow) => Body?.Node.Child("Shadow")?.SetActive(isShow);

    public override string GetCurrentAnimation() => _animationState;

    public override void StopAnimation()
    {
        _isStopped = true;
        Body?.Speed = 0;
    }

    public override void ChangeAnimation(string animation)
    {
        if (Body is not { File: not null } body)
        {
            return;
        }

        // Comes before the check for a repeat: asking a stopped figure for the animation it
        // already has sets it moving again from where it stood.
        if (_isStopped)
        {
            _isStopped = false;
            body.Speed = GetAnimationSpeed();
        }

        // Mapped before the comparison, so a victory requested during an attack does not restart
        // the attack.
        animation = animation == UnitAnimation.Victory ? UnitAnimation.Attack : animation;
        if (!_isSkillSummon && animation != _animationState)
        {
            Play(body, animation, ClipOf(animation));
            _animationState = animation;
        }
    }

    public override void SetWin() => ChangeAnimation(UnitAnimation.Attack);

    public override void Death()
    {
        if (_isTombDeath)
        {
            base.Death();
        }
        else
        {
            // The object stays until this clip ends; CompleteAnimation then destroys it.
            ChangeAnimation(UnitAnimation.Death);
        }
    }

    public override void DeathAnimation() => ChangeAnimation(UnitAnimation.Death);

    /// <summary>
    /// With the prefix "x_", the animation "death" plays the clip "x_death", while _animationState
    /// still holds "death".
    /// </summary>
    protected virtual string ClipOf(string animation) => _designActor._animationNamePrefix + animation;

    protected override void CompleteAnimation()
    {
        if (_animationState == UnitAnimation.Death)
        {
            ObjectDestroy();
        }
        else if (!IsLoopAnimation(_animationState))
        {
            ChangeAnimation(UnitAnimation.Idle);
        }
    }
}
