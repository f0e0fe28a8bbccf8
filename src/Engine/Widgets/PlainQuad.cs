using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>One rectangle with one colour, which is all that most widgets are.</summary>
[StructLayout(LayoutKind.Auto)]
internal readonly record struct PlainQuad(Texture? Texture, Vector2 From, Vector2 To, Vector2 UvFrom, Vector2 UvTo, uint Color)
{
    public void CopyTo(Span<Vertex> quad)
    {
        quad[0] = new Vertex(From, UvFrom, Color);
        quad[1] = new Vertex(new(To.X, From.Y), new(UvTo.X, UvFrom.Y), Color);
        quad[2] = new Vertex(new(From.X, To.Y), new(UvFrom.X, UvTo.Y), Color);
        quad[3] = new Vertex(To, UvTo, Color);
    }
}
