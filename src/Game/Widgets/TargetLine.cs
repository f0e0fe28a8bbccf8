/*
 * Sets a sprite's width and rotation from the vector between two nodes, either once through the
 * static call or every frame as a component. Only width and rotation change, so the caller must
 * place the sprite. Both nodes' local positions are compared, so they need a common coordinate
 * space.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Stretches and turns a sprite so that it joins two nodes.</summary>
public sealed class TargetLine : Component
{
    /// <summary>The line reaches a little under both ends.</summary>
    private const float Overlap = 4;

    private Node? _form;
    private Node? _target;
    private UIWidget? _line;
    private float _offsetAngleX;
    private float _offsetAngleY;

    /// <summary>Once; nothing when one of the three is missing.</summary>
    public static void SetTargetLine(Node? my, Node? target, UIWidget? line)
    {
        if (my.Alive() && target.Alive() && line.Alive())
        {
            Stretch(line, my.Position, target.Position, default);
        }
    }

    public void SetLine(Node form, Node target) => (_form, _target) = (form, target);

    public void SetLineSprite(UIWidget line) => _line = line;

    public void SetOffsetX(float degrees) => _offsetAngleX = degrees;

    public void SetOffsetY(float degrees) => _offsetAngleY = degrees;

    protected override void OnCreate()
    {
        // A sprite set beforehand wins over the node's own widget.
        _line ??= Node.Get<UIWidget>();
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (_line.Alive() && _form.Alive() && _target.Alive())
        {
            Stretch(_line, _form.Position, _target.Position, new Vector2(_offsetAngleX, _offsetAngleY));
            // Hides the line while its target is inactive; the other end's state doesn't matter.
            _line.Enabled = _target.ActiveInHierarchy;
        }
    }

    private static void Stretch(UIWidget line, Vector3 from, Vector3 to, Vector2 tilt)
    {
        // Depth is ignored. From (0, 0) to (30, 40) the length is 50, so the width becomes 54 and
        // the angle about 53 degrees.
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        line.Width = Num.ToInt(way.Length() + Overlap);
        line.Node.Rotation = new Vector3(tilt, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }
}
