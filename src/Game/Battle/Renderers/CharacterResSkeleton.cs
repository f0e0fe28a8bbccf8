/*
 * Plays motions on a rig and reads the current one back from it, so no separate animation state is
 * kept. ChangeAnimation starts a motion, and CompleteAnimation chooses what follows a finished
 * one: victory while _isWinner is set, otherwise idle. SetWin and EndWin switch that flag.
 * InitCollider measures the rig's bounds, so Body must be in place before it runs.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Draws a skeletal figure with skins. Its collider follows the figure's height, and its victory pose loops.</summary>
public sealed class CharacterResSkeleton : CharacterResBase
{
    /// <summary>A motion of the same length as "attack", for figures that strike in two ways by turns.</summary>
    private const string OtherAttack = "attack-other";

    private bool _isWinner;
    private bool _usesOtherAttack;

    protected override Node Figure => Node.Require("Body");

    protected override Rig? UpdateRes(string folder, string name)
    {
        var body = Figure.Require<Rig>();
        body.File = ResManager.GetSkeletonDataAsset(folder, name);
        body.Skin = _designCharacter?._skin is { Length: > 0 } skin ? skin : "normal";
        body.Node.Scale = new Vector3(_scale, _scale, 1);
        return body;
    }

    public override void Pool()
    {
        base.Pool();
        _isWinner = false;
    }

    protected override void InitCollider()
    {
        _collider = Figure.Require<Collider>();
        _collider.Size = new Vector3(_designActor._boxSizeX, Body!.Bounds.Height, 0);
        _collider.Center = new Vector3(0, Body.Bounds.Height / 2, 0);
    }

    public override void ShowShadow(bool isShow) => Figure.Require<RigShadow>().Enabled = isShow;

    /// <summary>
    /// Both strikes count as Attack, so a request for an attack is ignored while either of them
    /// plays.
    /// </summary>
    public override string GetCurrentAnimation() => Body?.Current is OtherAttack ? UnitAnimation.Attack : base.GetCurrentAnimation();

    public override void StopAnimation() => Body?.Clear();

    public override void ChangeAnimation(string animation)
    {
        if (Body is { File: not null } body && GetCurrentAnimation() != animation && !_isSkillSummon)
        {
            // Flips only for an attack on a rig that has the second motion. Starting from false,
            // the first attack plays OtherAttack, the next the plain attack, and so on.
            _usesOtherAttack ^= animation == UnitAnimation.Attack && body.Has(OtherAttack);
            Play(body, animation, animation == UnitAnimation.Attack && _usesOtherAttack ? OtherAttack : animation);
        }
    }

    public override void SetWin()
    {
        _isWinner = true;
        // A looping motion has no end to wait for, so victory starts at once; a single motion
        // plays out first.
        if (IsLoopAnimation(GetCurrentAnimation()))
        {
            CompleteAnimation();
        }
    }

    public override void EndWin()
    {
        _isWinner = false;
        if (GetCurrentAnimation() == UnitAnimation.Victory)
        {
            ChangeAnimation(UnitAnimation.Idle);
        }
    }

    public override void DeathAnimation() => Collapse();

    protected override void CompleteAnimation()
    {
        if (_isWinner && GetCurrentAnimation() != UnitAnimation.Victory)
        {
            // Keeps the speed of the motion before, such as a fast attack, from carrying over into
            // the pose.
            Body!.Speed = 1;
            Body.Play(UnitAnimation.Victory, loop: true);
        }
        else if (!_isWinner && !IsLoopAnimation(GetCurrentAnimation()))
        {
            ChangeAnimation(UnitAnimation.Idle);
        }
    }
}
