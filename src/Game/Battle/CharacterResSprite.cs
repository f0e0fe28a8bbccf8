/*
 * Shows a character from a template placed under "BaseScale", and steers its clips by logical
 * names such as "idle" or "attack". ChangeAnimation turns such a name into a clip through ClipOf
 * and remembers it, and Complete uses the remembered name to return to idle or to destroy the
 * object after its death. The derived class at the end replaces only the clip names and the death
 * animation.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>A figure that is a template of its own, with the box that the table gives. It celebrates with one attack.</summary>
public class CharacterResSprite : CharacterResBase
{
    /// <summary>False: it falls at its death in place of the tomb.</summary>
    public bool _isTombDeath = true;

    /// <summary>
    /// The logical name without the prefix: with a prefix "orc_" the clip is "orc_idle" while this
    /// holds "idle". Comparisons must use the logical name.
    /// </summary>
    private string _animationState = "";
    private bool _isStopped;

    protected override Node Figure => Root.Child("BaseScale")!;

    private Node Root => Node.Child("Root")!;

    protected override Rig? Build(string folder, string name)
    {
        // Without this, a second Build would leave the former template standing beside the new
        // one.
        Figure.RemoveChildren();
        Root.Scale = new Vector3(_scale, _scale, 1);
        return ResManager.GetObject(folder, name) is { } template ? Figure.AddChild(template).GetBelow<Rig>() : null;
    }

    public override void Pool()
    {
        base.Pool();
        // Otherwise a reused figure would skip its first animation if it had the same name as the
        // last one.
        _animationState = "";
    }

    protected override void InitCollider()
    {
        _collider = Root.Get<Collider>()!;
        _collider.Center = new Vector3(0, _designActor._boxSizeY / 2, 0);
        SetColliderSize(_designActor._boxSizeX, _designActor._boxSizeY);
    }

    /// <summary>
    /// Changes the size but not the centre, which stays at half the table's height. Does nothing
    /// before InitCollider has set the box.
    /// </summary>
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

        // Comes before the name is compared, so that a stopped figure runs on even when the same
        // animation is asked for again.
        if (_isStopped)
        {
            _isStopped = false;
            body.Speed = GetAnimationSpeed();
        }

        // Mapped before the comparison, so a call for victory during an attack does not restart
        // the attack.
        animation = animation == "victory" ? "attack" : animation;
        if (!_isSkillSummon && animation != _animationState)
        {
            Play(body, animation, ClipOf(animation));
            _animationState = animation;
        }
    }

    public override void SetWin() => ChangeAnimation("attack");

    /// <summary>
    /// Without the tomb the object lives on until the death clip ends, and Complete then destroys
    /// it.
    /// </summary>
    public override void Death()
    {
        if (_isTombDeath)
        {
            base.Death();
        }
        else
        {
            ChangeAnimation("death");
        }
    }

    public override void DeathAnimation() => ChangeAnimation("death");

    protected virtual string ClipOf(string animation) => _designActor._animationNamePrefix + animation;

    protected override void Complete()
    {
        if (_animationState == "death")
        {
            ObjectDestroy();
        }
        else if (!IsLoopAnimation(_animationState))
        {
            ChangeAnimation("idle");
        }
    }
}

/// <summary>The same with plain names for its animations.</summary>
public sealed class CharacterResModular : CharacterResSprite
{
    /// <summary>
    /// The state stays as it is, so Complete does not destroy the object on this account. Death
    /// still plays "death" when _isTombDeath is false.
    /// </summary>
    public override void DeathAnimation() { }

    protected override string ClipOf(string animation) => animation;
}
