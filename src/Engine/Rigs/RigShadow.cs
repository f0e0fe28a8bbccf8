namespace Brimoth.Engine;

/// <summary>
/// Draws the slot "shadow" of its node's rig below all rigs of the same place, so that in a crowd nobody's shadow falls on another's
/// feet.
/// </summary>
public sealed class RigShadow : FreeRenderer
{
    public RigShadow() => IsShadow = true;

    protected internal override void Draw(DrawList list, Projection projection, Rect? clip, float alpha) =>
        Node.Get<Rig>()?.DrawShadow(list, projection, clip, Alpha * alpha);
}
