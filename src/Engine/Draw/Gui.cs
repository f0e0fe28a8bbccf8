using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Draws over everything, in frame units. Made for fades and for plain developer text.</summary>
public sealed class Gui(DrawList list, Texture white)
{
    private UILabel? _label;

    internal void Invalidate() => _label?.Invalidate();

    public void Fill(Color color) => Fill(new Rect(0, 0, Projection.Width, Projection.Height), color);

    public void Fill(Rect area, Color color)
    {
        var packed = color.Pack();
        var quad = list.Add(white, 1);
        quad[0] = new Vertex(new(area.X, area.Y), new(0, 0), packed);
        quad[1] = new Vertex(new(area.Right, area.Y), new(1, 0), packed);
        quad[2] = new Vertex(new(area.X, area.Bottom), new(0, 1), packed);
        quad[3] = new Vertex(new(area.Right, area.Bottom), new(1, 1), packed);
    }

    /// <summary>A line or more of plain text, from its upper left corner.</summary>
    public void Text(string text, Vector2 at, int size, Color color)
    {
        _label ??= new Node("gui").Add<UILabel>();
        (_label.Fit, _label.Pivot, _label.Align, _label.Markup) = (TextFit.Resize, Pivot.TopLeft, TextAlign.Left, false);
        (_label.FontSize, _label.Color, _label.Text) = (size, color, text);
        _label.Plain(out var quads);
        var vertices = quads is null ? [] : quads.Vertices;
        foreach (var run in quads is null ? [] : quads.Runs)
        {
            var target = list.Add(run.Texture, run.Quads);
            for (var i = 0; i < target.Length; i++)
            {
                target[i] = vertices[i] with { Position = at + new Vector2(vertices[i].Position.X, -vertices[i].Position.Y) };
            }

            vertices = vertices[target.Length..];
        }
    }
}
