using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>Place in frame units (720 × 1280, x right, y down from the top left corner), place in the picture, colour.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector2 Position, Vector2 Uv, uint Color);

public enum Blend
{
    /// <summary>Premultiplied alpha.</summary>
    Normal,

    /// <summary>Light on light.</summary>
    Add,
}

/// <summary>Quads with one picture, blending and clip region: one call to the GPU.</summary>
public readonly record struct DrawBatch(Texture Texture, Blend Blend, Rect? Clip, int FirstQuad, int QuadCount)
{
    /// <summary>Quads of this kind can follow in the same batch.</summary>
    internal bool Joins(Texture texture, Blend blend, Rect? clip) => Texture == texture && Blend == blend && Clip == clip;
}

/// <summary>
/// Everything that a frame shows, as textured quads in drawing order; text too, since the engine rasterises glyphs
/// into pictures itself. A renderer needs nothing but this list.
/// </summary>
public sealed class DrawList
{
    private List<DrawBatch> _batches = [];
    private Vertex[] _vertices = new Vertex[4096];
    private int _quads;
    private int _textureVersions;
    private (List<DrawBatch> Batches, Vertex[] Vertices, int Quads, int TextureVersions) _last = ([], [], 0, 0);
    private bool _isSeparate;

    /// <summary>Rises when the content changed; a renderer may then reuse what it sent last time.</summary>
    public int Version { get; private set; }

    public IReadOnlyList<DrawBatch> Batches => _batches;

    /// <summary>Four for each quad: top left, top right, bottom left, bottom right.</summary>
    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _quads * 4);

    public int QuadCount => _quads;

    /// <summary>Longer than <see cref="Vertices"/>: for renderers whose interface takes arrays only.</summary>
    public Vertex[] VertexArray => _vertices;

    /// <summary>Where the list ended at some time, to be cut back to it.</summary>
    internal readonly record struct Mark(int Batches, int Quads, DrawBatch Last);

    internal Mark End => new(_batches.Count, _quads, _batches.Count > 0 ? _batches[^1] : default);

    internal void Truncate(Mark mark)
    {
        if (_quads > mark.Quads)
        {
            _batches.RemoveRange(mark.Batches, _batches.Count - mark.Batches);
            _quads = mark.Quads;
            if (mark.Batches > 0)
            {
                _batches[^1] = mark.Last;
            }
        }
    }

    internal void Touch() => Version++;

    /// <summary>Empties the list, and keeps what it held for <see cref="EndFrame"/>.</summary>
    internal void BeginFrame()
    {
        (_last, _batches, _vertices) = ((_batches, _vertices, _quads, _textureVersions), _last.Batches, _last.Vertices);
        _batches.Clear();
        _quads = 0;
    }

    /// <summary>False when the list holds the same as before <see cref="BeginFrame"/>: a renderer would draw the same picture.</summary>
    internal bool EndFrame()
    {
        _textureVersions = 0;
        foreach (var batch in _batches)
        {
            _textureVersions += batch.Texture.Version;
        }

        return _quads != _last.Quads || _textureVersions != _last.TextureVersions
            || !CollectionsMarshal.AsSpan(_batches).SequenceEqual(CollectionsMarshal.AsSpan(_last.Batches))
            || !MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(_last.Vertices.AsSpan(0, _quads * 4)));
    }

    /// <summary>Takes out the quads that are marked.</summary>
    internal void Remove(ReadOnlySpan<bool> isRemoved)
    {
        var (quads, batches) = (0, 0);
        foreach (var batch in CollectionsMarshal.AsSpan(_batches))
        {
            var first = quads;
            for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
            {
                if (!isRemoved[quad])
                {
                    _vertices.AsSpan(quad * 4, 4).CopyTo(_vertices.AsSpan(quads++ * 4));
                }
            }

            if (quads == first)
            {
                continue;
            }

            if (batches > 0 && _batches[batches - 1] is var last && last.Joins(batch.Texture, batch.Blend, batch.Clip))
            {
                _batches[batches - 1] = last with { QuadCount = quads - last.FirstQuad };
            }
            else
            {
                _batches[batches++] = batch with { FirstQuad = first, QuadCount = quads - first };
            }
        }

        _batches.RemoveRange(batches, _batches.Count - batches);
        _quads = quads;
    }

    /// <summary>Space for more quads, to be written and then committed. Growing keeps what is uncommitted.</summary>
    internal Span<Vertex> Reserve(int quads)
    {
        if ((_quads + quads) * 4 > _vertices.Length)
        {
            Array.Resize(ref _vertices, Math.Max((_quads + quads) * 4, _vertices.Length * 2));
        }

        return _vertices.AsSpan(_quads * 4);
    }

    /// <summary>Appends the quads that were written into the reserved space.</summary>
    internal void Commit(Texture texture, int quads, Rect? clip)
    {
        Append(texture, quads, Blend.Normal, clip, mayJoin: !_isSeparate);
        _isSeparate = false;
    }

    /// <summary>The next quads begin a batch of their own.</summary>
    internal void Separate() => _isSeparate = true;

    public void Clear()
    {
        _batches.Clear();
        _quads = 0;
        Version++;
    }

    /// <summary>Space for more quads, to be filled by the caller at once; joins the last batch where that is possible.</summary>
    public Span<Vertex> Add(Texture texture, int quads, Blend blend = Blend.Normal, Rect? clip = null)
    {
        var vertices = Reserve(quads)[..(quads * 4)];
        Append(texture, quads, blend, clip, mayJoin: true);
        return vertices;
    }

    private void Append(Texture texture, int quads, Blend blend, Rect? clip, bool mayJoin)
    {
        if (mayJoin && _batches is [.., var last] && last.Joins(texture, blend, clip))
        {
            _batches[^1] = last with { QuadCount = last.QuadCount + quads };
        }
        else
        {
            _batches.Add(new DrawBatch(texture, blend, clip, _quads, quads));
        }

        _quads += quads;
    }
}
