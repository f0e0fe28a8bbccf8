using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Brimoth.Desktop;

/// <summary>Draws a draw list: one upload of its vertices, and one call for each of its batches.</summary>
internal sealed class Renderer : IDisposable
{
    /// <summary>Pictures that nobody drew for this many frames leave the GPU once it holds more than <see cref="Plenty"/> bytes.</summary>
    private const int LongUnused = 600;

    private const long Plenty = 96 << 20;

    /// <summary>
    /// So many bytes of pixels that went to the GPU are worth a collection, which gives their memory back. It takes some
    /// hundredths of a second, so it must come right after a new scene's first picture, while nothing seems to move yet.
    /// </summary>
    private const long MuchGarbage = 32 << 20;

    private static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0));

    private static readonly BlendState Light = new()
    {
        ColorSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        ColorDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        AlphaSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.Zero,
        AlphaDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
    };

    private readonly GraphicsDevice _device;
    private readonly SpriteEffect _effect;
    private readonly RasterizerState _clipping = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    /// <summary>A little sharper than the plain choice between the smaller copies of a picture.</summary>
    private readonly SamplerState _sampling = new()
    {
        Filter = TextureFilter.Linear,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MaxMipLevel = Picture.Halvings,
        MipMapLevelOfDetailBias = -0.4f,
    };

    private readonly List<Picture> _pictures = [];

    /// <summary>For each batch of the list; null while it is on its way.</summary>
    private readonly List<Texture2D?> _textures = [];

    /// <summary>Will be drawn soon, and are on their way.</summary>
    private readonly List<Engine.Texture> _wanted = [];

    private DynamicVertexBuffer? _vertices;
    private IndexBuffer? _indices;
    private (DrawList List, int Version)? _uploaded;
    private long _frame;
    private long _lastNew;
    private long _garbage;

    public Renderer(GraphicsDevice device)
    {
        _device = device;
        _effect = new SpriteEffect(device);
    }

    /// <summary>For pictures of tests and tools: no quad is left out because its file is still being decoded.</summary>
    public bool WaitsForPictures { get; init; }

    /// <summary>False while the last frame lacks quads whose pictures are on their way.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Begins to read a picture that will be drawn soon.</summary>
    public void Want(Engine.Texture source)
    {
        if (source.Handle is null && PictureOf(source).Get(_device, source.HoldsMany, wait: false) is null)
        {
            _wanted.Add(source);
        }
    }

    /// <summary>For frames that draw nothing: one of the wanted pictures that have been read goes to the GPU.</summary>
    public void Prepare()
    {
        for (var i = _wanted.Count - 1; i >= 0; i--)
        {
            if (PictureOf(_wanted[i]).Get(_device, _wanted[i].HoldsMany, wait: false) is not null)
            {
                _wanted.RemoveAt(i);
                return;
            }
        }
    }

    /// <summary>Draws into an area of the current target, in pixels; a frame unit is as many pixels wide as high.</summary>
    public void Draw(DrawList list, Rectangle area)
    {
        _frame++;
        IsComplete = true;
        if (list.QuadCount > 0)
        {
            Upload(list);
            var scale = area.Width / Projection.Width;
            _textures.Clear();
            foreach (var batch in list.Batches)
            {
                // All of them first: the driver ends whatever is being drawn before it takes a picture.
                var picture = PictureOf(batch.Texture);
                _textures.Add(picture.Get(_device, IsShrunk(list, batch, scale), WaitsForPictures));
                if (picture.IsNew)
                {
                    picture.IsNew = false;
                    _garbage += picture.Size;
                    _lastNew = _frame;
                }
            }

            _device.Viewport = new Viewport(area);
            _device.SetVertexBuffer(_vertices);
            _device.Indices = _indices;
            _device.RasterizerState = _clipping;
            _device.DepthStencilState = DepthStencilState.None;
            _effect.TransformMatrix = Matrix.CreateScale(scale, scale, 1);
            _effect.CurrentTechnique.Passes[0].Apply();
            for (var i = 0; i < list.Batches.Count; i++)
            {
                if (_textures[i] is { } texture)
                {
                    Draw(list.Batches[i], texture, area, scale);
                }
                else
                {
                    IsComplete = false;
                }
            }
        }

        if (_frame % LongUnused == 0)
        {
            Tidy(LongUnused);
        }

        if (_garbage > MuchGarbage && IsComplete && _frame > _lastNew)
        {
            _garbage = 0;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        }
    }

    public void Dispose()
    {
        foreach (var picture in _pictures)
        {
            picture.Dispose();
        }

        _vertices?.Dispose();
        _indices?.Dispose();
        _effect.Dispose();
    }

    private void Draw(in DrawBatch batch, Texture2D texture, Rectangle area, float scale)
    {
        var clip = area;
        if (batch.Clip is { } c)
        {
            var (left, top) = ((int)MathF.Round(c.X * scale), (int)MathF.Round(c.Y * scale));
            var (right, bottom) = ((int)MathF.Round(c.Right * scale), (int)MathF.Round(c.Bottom * scale));
            clip = Rectangle.Intersect(area, new Rectangle(area.X + left, area.Y + top, right - left, bottom - top));
            if (clip.IsEmpty)
            {
                return;
            }
        }

        _device.ScissorRectangle = clip;
        _device.BlendState = batch.Blend == Engine.Blend.Add ? Light : BlendState.AlphaBlend;
        _device.Textures[0] = texture;

        // Letters have their own size already; the filter for copies would blur them.
        _device.SamplerStates[0] = texture.LevelCount > 1 ? _sampling : SamplerState.LinearClamp;
        _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.FirstQuad * 6, batch.QuadCount * 2);
    }

    /// <summary>
    /// Drawn so small that single pixels would be left out. Only asked of pictures that stand alone: there is always something
    /// small on the page of an atlas.
    /// </summary>
    private static bool IsShrunk(DrawList list, in DrawBatch batch, float scale)
    {
        if (batch.Texture.HoldsMany)
        {
            return true;
        }

        var (from, to) = (list.Vertices[batch.FirstQuad * 4], list.Vertices[(batch.FirstQuad * 4) + 3]);
        var pixels = (to.Uv - from.Uv) * new System.Numerics.Vector2(batch.Texture.Width, batch.Texture.Height);
        return pixels.LengthSquared() > (to.Position - from.Position).LengthSquared() * scale * scale * 2;
    }

    private Picture PictureOf(Engine.Texture source)
    {
        if (source.Handle is not Picture picture)
        {
            source.Handle = picture = new Picture(source);
            _pictures.Add(picture);
        }

        picture.LastDrawn = _frame;
        return picture;
    }

    private void Upload(DrawList list)
    {
        if (_vertices is null || _vertices.VertexCount < list.QuadCount * 4)
        {
            _vertices?.Dispose();
            _indices?.Dispose();
            var quads = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Math.Max(list.QuadCount, 4096));
            _vertices = new DynamicVertexBuffer(_device, Layout, quads * 4, BufferUsage.WriteOnly);
            _indices = new IndexBuffer(_device, IndexElementSize.ThirtyTwoBits, quads * 6, BufferUsage.WriteOnly);
            _indices.SetData(Indices(quads));
            _uploaded = null;
        }

        if (_uploaded != (list, list.Version))
        {
            _uploaded = (list, list.Version);
            _vertices.SetData(list.VertexArray, 0, list.QuadCount * 4, SetDataOptions.Discard);
        }
    }

    private static int[] Indices(int quads)
    {
        var indices = new int[quads * 6];
        for (var i = 0; i < quads; i++)
        {
            var (to, corner) = (i * 6, i * 4);
            (indices[to], indices[to + 1], indices[to + 2]) = (corner, corner + 1, corner + 2);
            (indices[to + 3], indices[to + 4], indices[to + 5]) = (corner + 2, corner + 1, corner + 3);
        }

        return indices;
    }

    /// <summary>While the GPU holds plenty, pictures that were not drawn for so many frames leave it.</summary>
    public void Tidy(int unusedFrames)
    {
        var total = _pictures.Sum(p => p.Size);
        foreach (var picture in _pictures.Where(p => _frame - p.LastDrawn > unusedFrames).OrderBy(p => p.LastDrawn).ToList())
        {
            if (total < Plenty)
            {
                break;
            }

            total -= picture.Size;
            picture.Dispose();
            _pictures.Remove(picture);
        }
    }
}
