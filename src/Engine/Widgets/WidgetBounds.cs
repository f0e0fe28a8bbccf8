using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Measures a tree of widgets.</summary>
public static class WidgetBounds
{
    /// <summary>
    /// The rectangle around all visible widgets on this node and below, in the space of another node or its own: lower left
    /// corner and size. Empty when there are none.
    /// </summary>
    public static Rect Bounds(this Node node, Node? relativeTo = null, bool withSelf = true)
    {
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        if (!Matrix4x4.Invert((relativeTo ?? node).World, out var toLocal))
        {
            return default;
        }

        Add(node, withSelf);
        return min.X > max.X ? default : new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);

        void Add(Node one, bool itself)
        {
            if (!one.ActiveSelf)
            {
                return;
            }

            for (var i = 0; itself && i < one.Components.Count; i++)
            {
                if (one.Components[i] is UIWidget { Enabled: true } widget)
                {
                    var rect = widget.LocalRect;
                    var matrix = one.World * toLocal;
                    Include(new(rect.X, rect.Y, 0), matrix);
                    Include(new(rect.Right, rect.Y, 0), matrix);
                    Include(new(rect.X, rect.Bottom, 0), matrix);
                    Include(new(rect.Right, rect.Bottom, 0), matrix);
                }
            }

            foreach (var child in one.ChildList)
            {
                Add(child, true);
            }
        }

        void Include(Vector3 corner, in Matrix4x4 matrix)
        {
            var point = Vector3.Transform(corner, matrix);
            min = Vector2.Min(min, new(point.X, point.Y));
            max = Vector2.Max(max, new(point.X, point.Y));
        }
    }
}
