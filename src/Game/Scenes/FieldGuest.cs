/*
 * Moves one visitor along x through a full visit. Call places it at an edge and starts the run,
 * OnUpdate carries it to _goal and Arrive lets it cheer there. When _stay has run out, an edge
 * becomes the new goal, and reaching that switches the node off, which marks the guest as free for
 * another Call.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Somebody who runs up to a place on the field, cheers, stays for a while and runs on.</summary>
public sealed class FieldGuest : Component
{
    private const float Edge = 480;
    private const float Speed = 170;

    private Rig _rig = null!;
    private float _goal;
    private float _stay;

    /// <summary>Comes from the nearer side.</summary>
    public void Call(ResourceData look, UIWidget? above, Vector2 place, float stay)
    {
        _rig = Node.GetOrAdd<Rig>();
        _rig.Target = above;
        _rig.File = ResManager.GetSkeletonDataAsset(look._folder, look._data);
        // Any finished motion falls back to idle, so the cheer needs no timer of its own.
        _rig.Completed = static (rig, motion) => rig.Play("idle", loop: true);
        Node.Scale = new Vector3(look._scale);
        // The depth follows the height: y = -255 gives z = -0.255, y = -10 gives z = -0.01.
        Node.Position = new Vector3(place.X < 0 ? -Edge : Edge, place.Y, place.Y * 0.001f);
        (_goal, _stay) = (place.X, stay);
        Node.SetActive(true);
        Run();
    }

    /// <summary>Whoever runs has no time for it.</summary>
    public void Cheer()
    {
        // Standing means being exactly on the goal.
        if (Node.ActiveSelf && Node.Position.X == _goal)
        {
            _rig.Play("victory", loop: false);
        }
    }

    protected override void OnUpdate()
    {
        var delta = App.Time.Delta;
        var way = _goal - Node.Position.X;
        if (way != 0)
        {
            // The last step is cut to the way that is left, so the goal is not overrun. From -480
            // to -150 are 330 units, about two seconds at 170 a second.
            var step = Math.Min(MathF.Abs(way), Speed * delta);
            Node.Position += new Vector3(MathF.CopySign(step, way), 0, 0);
            if (Node.Position.X == _goal)
            {
                Arrive();
            }
        }
        else if ((_stay -= delta) <= 0)
        {
            _goal = Util.Local.Next(2) == 0 ? Edge : -Edge;
            Run();
        }
    }

    private void Run()
    {
        // Flipped when the goal lies to the left.
        _rig.FlipX = _goal < Node.Position.X;
        _rig.Play("run", loop: true);
    }

    private void Arrive()
    {
        // Goals at an edge are exits; places to stand must therefore lie within 480 of the middle.
        if (MathF.Abs(_goal) >= Edge)
        {
            Node.SetActive(false);
            return;
        }

        // Towards the hero, who stands in the middle.
        _rig.FlipX = _goal > 0;
        _rig.Play("victory", loop: false);
    }
}
