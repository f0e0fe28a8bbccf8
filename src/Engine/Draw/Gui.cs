/*
 * Appends quads to the shared draw list, so they cover what it already holds. Fill writes one
 * tinted white quad; Text lays its string out with a single label, made on first use and
 * reconfigured on each call, then copies the label's quads.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Draws over everything, in frame units. Made for fades and for plain developer text.</summary>
public sealed class Gui(DrawList list)
{
    private UILabel? _label;

    internal void Invalidate() => _label?.Invalidate();

    public void Fill(Color color) => Fill(new Rect(0, 0, Projection.Width, Projection.Height), color);

    public void Fill(Rect area, Color color)
    {
        var quad = new PlainQuad(Texture.White, new(area.X, area.Y), new(area.Right, area.Bottom), Vector2.Zero, Vector2.One, color.Pack());
        quad.CopyTo(list.Add(Texture.White, 1));
    }

    /// <summary>A line or more of plain text, from its upper left corner.</summary>
    public void Text(string text, Vector2 at, int size, Color color)
    {
        _label ??= new Node("gui").Add<UILabel>();
        _label.Fit = TextFit.Resize;
        _label.Pivot = Pivot.TopLeft;
        _label.Align = TextAlign.Left;
        _label.Markup = false;
        (_label.FontSize, _label.Color, _label.Text) = (size, color, text);
        _label.Plain(out var quads);
        if (quads is null)
        {
            return;
        }

        // All runs share this one sequence, four vertices to a quad, in run order.
        var vertices = quads.Vertices;
        foreach (var run in quads.Runs)
        {
            // Filled before the next Add, which may move the list to a larger array.
            var target = list.Add(run.Texture, run.Quads);
            for (var i = 0; i < target.Length; i++)
            {
                // The label's y points up and the frame's down: a vertex at y -20 with at.Y 100
                // lands at 120.
                target[i] = vertices[i] with { Position = at + new Vector2(vertices[i].Position.X, -vertices[i].Position.Y) };
            }

            vertices = vertices[target.Length..];
        }
    }
}
