/*
 * Turns each sprite into four finished corners as it is drawn, keeps them in reused items, and
 * copies them into one vertex array at the end. A frame is a run of Draw calls followed by one
 * End, which counts the texture changes and empties the batch. Both arrays keep their size between
 * frames, so a frame no larger than an earlier one allocates nothing here.
 */
using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>What a plain sprite batch does on the processor: collects items, then writes their vertices for the GPU.</summary>
internal sealed class BareBatch
{
    private Item[] _items = new Item[256];
    private Vertex[] _vertices = new Vertex[1024];
    private int _count;

    public int Batches { get; private set; }

    public void Draw(Texture texture, Vector2 position, Rect source, Color color, float angle, Vector2 origin, Vector2 scale)
    {
        if (_count == _items.Length)
        {
            Array.Resize(ref _items, _count * 2);
            for (var i = _count; i < _items.Length; i++)
            {
                _items[i] = new Item();
            }
        }

        // The first 256 slots start out null and get their item on first use; later frames
        // overwrite that same item.
        var item = _items[_count++] ??= new Item();
        var size = new Vector2(source.Width, source.Height) * scale;
        // The origin is given in unscaled source units, so it is scaled before it shifts the
        // corners and becomes the point they turn about.
        var offset = -origin * scale;
        var (sin, cos) = angle == 0 ? (0f, 1f) : MathF.SinCos(angle);
        var from = new Vector2(source.X / texture.Width, source.Y / texture.Height);
        var to = new Vector2(source.Right / texture.Width, source.Bottom / texture.Height);
        var packed = color.Pack();
        item.Texture = texture;
        item.A = new Vertex(Turn(offset), from, packed);
        item.B = new Vertex(Turn(offset + new Vector2(size.X, 0)), new(to.X, from.Y), packed);
        item.C = new Vertex(Turn(offset + new Vector2(0, size.Y)), new(from.X, to.Y), packed);
        item.D = new Vertex(Turn(offset + size), to, packed);

        Vector2 Turn(Vector2 v) => position + new Vector2((v.X * cos) - (v.Y * sin), (v.X * sin) + (v.Y * cos));
    }

    public ReadOnlySpan<Vertex> End()
    {
        if (_vertices.Length < _count * 4)
        {
            // Sized by the slots rather than the count, so it grows in the same doublings: 257
            // items mean 512 slots and 2048 vertices.
            _vertices = new Vertex[_items.Length * 4];
        }

        Texture? texture = null;
        Batches = 0;
        for (var i = 0; i < _count; i++)
        {
            var item = _items[i];
            if (item.Texture != texture)
            {
                // Just a change from the item before counts: textures A, A, B, A make three
                // batches.
                texture = item.Texture;
                Batches++;
            }

            _vertices[i * 4] = item.A;
            _vertices[(i * 4) + 1] = item.B;
            _vertices[(i * 4) + 2] = item.C;
            _vertices[(i * 4) + 3] = item.D;
        }

        var vertices = _vertices.AsSpan(0, _count * 4);
        _count = 0;
        // The span looks into the array that the next End writes over, so it has to be read before
        // then.
        return vertices;
    }

    private sealed class Item
    {
        public Texture? Texture;
        public Vertex A;
        public Vertex B;
        public Vertex C;
        public Vertex D;
    }
}
