/*
 * Shows a character as a single rig on the "Body" node, loaded with its skin by Build and boxed by
 * InitCollider. ChangeAnimation starts animations by name, and Complete chooses what follows one
 * that ended. SetWin only sets a flag that Complete reads, so the looping victory starts there,
 * whichever way it is reached.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>One figure with skins; its box follows its size. It celebrates without end.</summary>
public sealed class CharacterResSkeleton : CharacterResBase
{
    private bool _isWinner;

    protected override Node Figure => Node.Child("Body")!;

    protected override Rig? Build(string folder, string name)
    {
        var body = Figure.Get<Rig>()!;
        body.File = ResManager.GetSkeletonDataAsset(folder, name);
        // A missing character and a null or empty skin fall back to "normal".
        body.Skin = _designCharacter?._skin is { Length: > 0 } skin ? skin : "normal";
        body.Node.Scale = new Vector3(_scale, _scale, 1);
        return body;
    }

    public override void Pool()
    {
        base.Pool();
        // Left set, the flag would make a reused figure celebrate at its next Complete.
        _isWinner = false;
    }

    protected override void InitCollider()
    {
        _collider = Figure.Get<Collider>()!;
        // The height comes from the rig, so Build must have run. Half of it as the centre puts the
        // box on the ground: a height of 120 gives a centre of 60 and a box from 0 to 120.
        _collider.Size = new Vector3(_designActor._boxSizeX, Body!.Bounds.Height, 0);
        _collider.Center = new Vector3(0, Body.Bounds.Height / 2, 0);
    }

    public override void ShowShadow(bool isShow) => Figure.Get<RigShadow>()!.Enabled = isShow;

    public override void StopAnimation() => Body?.Clear();

    public override void ChangeAnimation(string animation)
    {
        if (Body is { File: not null } body && body.Current != animation && !_isSkillSummon)
        {
            Play(body, animation, animation);
        }
    }

    public override void SetWin()
    {
        _isWinner = true;
        // A looping animation is cut short at once; any other is played out, and victory waits for
        // Complete.
        if (IsLoopAnimation(GetCurrentAnimation()))
        {
            Complete();
        }
    }

    protected override void Complete()
    {
        if (_isWinner && GetCurrentAnimation() != "victory")
        {
            Body!.Speed = 1;
            Body.Play("victory", loop: true);
        }
        else if (!_isWinner && !IsLoopAnimation(GetCurrentAnimation()))
        {
            ChangeAnimation("idle");
        }
    }
}
