using System.Numerics;
using System.Runtime.CompilerServices;

namespace Brimoth.Engine;

/// <summary>So many quads in a row that share a picture.</summary>
internal record struct QuadRun(Texture Texture, int Quads);

/// <summary>The quads of one widget in the node's own space, y up. Kept until the look changes.</summary>
public sealed class Quads
{
    private Vertex[] _vertices = new Vertex[4];
    private QuadRun[] _runs = new QuadRun[1];

    internal int Count { get; private set; }

    internal ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, Count * 4);

    internal ReadOnlySpan<QuadRun> Runs => _runs.AsSpan(0, RunCount);

    internal int RunCount { get; private set; }

    /// <summary>The vertices of the quad added last.</summary>
    internal Span<Vertex> LastAdded => Count > 0 ? _vertices.AsSpan((Count - 1) * 4, 4) : [];

    internal void Clear() => Count = RunCount = 0;

    /// <summary>Four vertices to fill at once: upper left, upper right, lower left, lower right.</summary>
    internal Span<Vertex> Add(Texture texture)
    {
        if (RunCount > 0 && _runs[RunCount - 1].Texture == texture)
        {
            _runs[RunCount - 1].Quads++;
        }
        else
        {
            if (RunCount == _runs.Length)
            {
                Array.Resize(ref _runs, RunCount * 2);
            }

            _runs[RunCount++] = new QuadRun(texture, 1);
        }

        if (Count * 4 == _vertices.Length)
        {
            Array.Resize(ref _vertices, Count * 8);
        }

        return _vertices.AsSpan(Count++ * 4, 4);
    }

    /// <summary>A rectangle along the axes. Its first corner is the upper left one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Add(Texture texture, Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo, uint top, uint bottom)
    {
        var quad = Add(texture);
        quad[0] = new Vertex(from, uvFrom, top);
        quad[1] = new Vertex(new(to.X, from.Y), new(uvTo.X, uvFrom.Y), top);
        quad[2] = new Vertex(new(from.X, to.Y), new(uvFrom.X, uvTo.Y), bottom);
        quad[3] = new Vertex(to, uvTo, bottom);
    }
}
