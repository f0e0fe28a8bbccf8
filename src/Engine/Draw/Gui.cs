namespace Brimoth.Engine;

/// <summary>Draws over everything, in frame units. Made for fades and for plain developer text.</summary>
public sealed class Gui(DrawList list, Texture white)
{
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
}
