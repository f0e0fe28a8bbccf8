/*
 * Works out where a node lies and how large it is, in coordinates where y points up. ApplyNode
 * sets state, scale and rotation and must come before Place, which uses the scale. Size reads a
 * size relative to the area around, and Place moves a node by its anchor and "at". LayOutLine
 * shifts the children of a row or column by the rectangles kept in Sizes, so those children have
 * to be read first.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Places and sizes nodes by the attributes of their element.</summary>
internal sealed partial class TemplateReader
{
    private static void ApplyNode(Node node, TemplateElement e)
    {
        if (e.Text("active") is { Length: > 0 })
        {
            node.SetActive(e.Flag("active"));
        }

        if (e.Text("tag") is { } tag)
        {
            node.Tag = tag;
        }

        if (e.Text("layer") is { Length: > 0 } layer)
        {
            // Text other than these names must be a number, and becomes 0 with a warning if it
            // isn't.
            node.Layer = layer switch
            {
                "UI" => Layers.UI,
                "SleepMode" => Layers.SleepMode,
                "World" => Layers.World,
                _ => (int)e.Number("layer"),
            };
        }

        if (e.Numbers("scale", 1) is { } scale)
        {
            node.Scale = new Vector3(scale[0], scale.Length > 1 ? scale[1] : scale[0], 1);
        }

        if (e.Numbers("rotate", 1) is { } angle)
        {
            // One number turns around z, three set all axes. With two, the first is used for z.
            node.Rotation = angle.Length > 2 ? new Vector3(angle[0], angle[1], angle[2]) : new Vector3(0, 0, angle[0]);
        }
    }

    /// <summary>With an anchor, that edge of the node lies at the same edge of the area around it, moved by "at".</summary>
    private static void Place(Node node, TemplateElement e, Rect rect, Rect area)
    {
        var at = e.Pair("at") ?? Vector2.Zero;
        if (e.Text("anchor") is { Length: > 0 })
        {
            var anchor = e.Choice("anchor", Pivot.Center);
            var part = new Vector2(anchor.FromLeft(), anchor.FromBottom());
            var scale = new Vector2(node.Scale.X, node.Scale.Y);
            // Takes a point of the area minus the same point of the node. With part (1, 0.5), area
            // (-100, -50, 200, 100) and rect (-20, -10, 40, 20) at scale 1, that is (100, 0) -
            // (20, 0), so the node goes to (80, 0).
            at += new Vector2(area.X, area.Y) + (part * new Vector2(area.Width, area.Height));
            // The rectangle is in the node's own space, so it has to be scaled to the parent's.
            at -= (new Vector2(rect.X, rect.Y) + (part * new Vector2(rect.Width, rect.Height))) * scale;
        }

        node.Position = new Vector3(at, 0);
    }

    /// <summary>"640 80", "60" for a square, "*" or "*-48" for the size around.</summary>
    private static Vector2? Size(TemplateElement e, Rect area)
    {
        if (e.Text("size") is not { Length: > 0 } text)
        {
            return null;
        }

        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // With a single part, the first and the last are the same one. In an area 400 wide, "*-48"
        // gives 400 + -48 = 352.
        var size = new Vector2(Length(parts[0], area.Width), Length(parts[^1], area.Height));
        // NaN marks a part that is no number, and the sum is NaN if either part is.
        if (float.IsNaN(size.X + size.Y) || parts.Length > 2)
        {
            e.Warn($"size=\"{text}\" is no size");
            return null;
        }

        return size;

        static float Length(string text, float whole) => text switch
        {
            "*" => whole,
            ['*', .. var difference] => whole + Number(difference),
            _ => Number(text),
        };

        static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : float.NaN;
    }

    /// <summary>Places the visible children side by side or below each other; their own "at" moves them from there.</summary>
    private static Rect LayOutLine(TemplateElement e, Node node, bool isRow)
    {
        var gap = e.Number("gap");
        var pad = e.Number("pad");
        var length = 0f;
        var across = 0f;
        // Hidden children take no room and aren't moved, so "active" must have been applied to
        // them before.
        var visible = node.Children.Where(c => c.ActiveSelf).ToArray();
        foreach (var child in visible)
        {
            var rect = RectOf(child);
            length += (isRow ? rect.Width : rect.Height) + gap;
            across = MathF.Max(across, isRow ? rect.Height : rect.Width);
        }

        // Takes off the gap after the last child; Max keeps an empty line from going negative.
        // Three children of 50 with gap 10 and pad 5 give 180 - 10 + 10 = 180, so when centred the
        // first one starts at -90 + 5 = -85.
        length = MathF.Max(0, length - gap) + (2 * pad);
        var start = e.Choice("align", Pivot.Center) switch
        {
            Pivot.Left or Pivot.Top => 0,
            Pivot.Right or Pivot.Bottom => -length,
            _ => -length / 2,
        };
        var cursor = start + pad;
        foreach (var child in visible)
        {
            var rect = RectOf(child);
            // A column runs downwards, so the cursor's sign is turned.
            child.Position += isRow ? new Vector3(cursor - rect.X, 0, 0) : new Vector3(0, -cursor - rect.Bottom, 0);
            cursor += (isRow ? rect.Width : rect.Height) + gap;
        }

        return isRow ? new Rect(start, -across / 2, length, across) : new Rect(-across / 2, -start - length, across, length);

        static Rect RectOf(Node child)
        {
            // A child with no known rectangle counts as empty, though the loops still add a gap
            // for it. The scale brings the rectangle into the space of the line.
            var rect = Sizes.TryGetValue(child, out var known) ? known.Value : default;
            return new Rect(rect.X * child.Scale.X, rect.Y * child.Scale.Y, rect.Width * child.Scale.X, rect.Height * child.Scale.Y);
        }
    }

    private static void AddCollider(Node node, TemplateElement e, Context context)
    {
        // Even an empty "hit" adds a collider. Two or more numbers set its size, and four also its
        // centre.
        if (e.Text("hit") is not null)
        {
            var collider = node.GetOrAdd<Collider>();
            if (e.Numbers("hit", 2) is { } n)
            {
                collider.Size = new Vector3(n[0], n[1], 0);
                collider.Center = n.Length > 3 ? new Vector3(n[2], n[3], 0) : default;
            }
        }

        // Within a "Scroll", a node with a collider gets this component by default, and drag="0"
        // prevents it.
        if (node.Get<Collider>() is not null && e.Flag("drag", context.Scrolls) && node.Get<UIDragScrollView>() is null)
        {
            node.Add<UIDragScrollView>();
        }
    }
}
