using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Brimoth.Desktop;

/// <summary>Draws a draw list: one upload of its vertices, and one call for each of its batches.</summary>
internal sealed class Renderer : IDisposable
{
    /// <summary>Pictures not drawn for this many frames are freed once the GPU holds more than <see cref="MemoryBudget"/>.</summary>
    private const int UnusedFrames = 600;

    private const long MemoryBudget = 96 << 20;

    /// <summary>So many bytes of pixels that went to the GPU are worth a collection, which gives their memory back.</summary>
    private const long CollectionThreshold = 32 << 20;

    private static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0));

    private static readonly BlendState Additive = new()
    {
        ColorSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        ColorDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        AlphaSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.Zero,
        AlphaDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
    };

    private readonly GraphicsDevice _device;
    private readonly SpriteEffect _effect;
    private readonly RasterizerState _clipping = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    /// <summary>The bias picks slightly sharper mipmaps than the default.</summary>
    private readonly SamplerState _sampling = new()
    {
        Filter = TextureFilter.Linear,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MaxMipLevel = GpuTexture.MipLevels,
        MipMapLevelOfDetailBias = -0.4f,
    };

    private readonly List<GpuTexture> _textures = [];

    /// <summary>One for each batch of the list that is being drawn.</summary>
    private readonly List<GpuTexture> _batchTextures = [];

    /// <summary>Textures that will be drawn soon and are still loading.</summary>
    private readonly List<Engine.Texture> _preloading = [];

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

    /// <summary>False while the last frame lacks quads whose pictures are still loading.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Begins to read a picture that will be drawn soon.</summary>
    public void Preload(Engine.Texture source)
    {
        if (source.Handle is null && !GpuTextureOf(source).Update(_device, source.IsAtlasPage, wait: false))
        {
            _preloading.Add(source);
        }
    }

    /// <summary>Uploads one of the preloaded pictures that has been decoded.</summary>
    public void Prepare()
    {
        for (var i = _preloading.Count - 1; i >= 0; i--)
        {
            if (GpuTextureOf(_preloading[i]).Update(_device, _preloading[i].IsAtlasPage, wait: false))
            {
                _preloading.RemoveAt(i);
                return;
            }
        }
    }

    /// <summary>Draws into an area of the current target, in pixels; a frame unit is as many pixels wide as high.</summary>
    /// <param name="drawsIncomplete">Also while pictures are missing.</param>
    public void Draw(DrawList list, Rectangle area, bool drawsIncomplete = true)
    {
        _frame++;
        IsComplete = true;
        if (list.QuadCount > 0)
        {
            var scale = area.Width / Projection.Width;
            LoadTextures(list, scale);
            IsComplete = _batchTextures.TrueForAll(static texture => texture.Current is not null);
            if (IsComplete || drawsIncomplete)
            {
                Upload(list);
                DrawBatches(list, area, scale);
            }
        }

        if (_frame % UnusedFrames == 0)
        {
            EvictUnused(UnusedFrames);
        }
    }

    /// <summary>Gives back the memory of decoded pixels, once it is worth it and the last pictures are drawn.</summary>
    /// <param name="isSeen">Then it is done beside the game: all at once, it takes some hundredths of a second.</param>
    public void CollectGarbage(bool isSeen)
    {
        if (_garbage > CollectionThreshold && IsComplete && _frame > _lastNew)
        {
            _garbage = 0;
            GC.Collect(GC.MaxGeneration, isSeen ? GCCollectionMode.Forced : GCCollectionMode.Aggressive, blocking: !isSeen);
        }
    }

    /// <summary>While over the memory budget, frees the pictures that were not drawn for so many frames.</summary>
    public void EvictUnused(int unusedFrames)
    {
        var total = _textures.Sum(t => t.Size);
        foreach (var texture in _textures.Where(t => _frame - t.LastDrawn > unusedFrames).OrderBy(t => t.LastDrawn).ToList())
        {
            if (total < MemoryBudget)
            {
                break;
            }

            total -= texture.Size;
            texture.Dispose();
            _textures.Remove(texture);
        }
    }

    /// <summary>Frees all pictures; one that is drawn again is decoded anew.</summary>
    public void Clear()
    {
        _textures.ForEach(static texture => texture.Dispose());
        _textures.Clear();
        _preloading.Clear();
    }

    public void Dispose()
    {
        Clear();
        _vertices?.Dispose();
        _indices?.Dispose();
        _effect.Dispose();
    }

    /// <summary>All before the first draw call: an upload makes the driver finish whatever is being drawn.</summary>
    private void LoadTextures(DrawList list, float scale)
    {
        _batchTextures.Clear();
        for (var i = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            var texture = GpuTextureOf(batch.Texture);
            texture.Update(_device, IsMinified(list, batch, scale), WaitsForPictures);
            _batchTextures.Add(texture);
            if (texture.IsNew)
            {
                texture.IsNew = false;
                _garbage += texture.Size;
                _lastNew = _frame;
            }
        }
    }

    private void DrawBatches(DrawList list, Rectangle area, float scale)
    {
        _device.Viewport = new Viewport(area);
        _device.SetVertexBuffer(_vertices);
        _device.Indices = _indices;
        _device.RasterizerState = _clipping;
        _device.DepthStencilState = DepthStencilState.None;
        _effect.TransformMatrix = Matrix.CreateScale(scale, scale, 1);
        _effect.CurrentTechnique.Passes[0].Apply();
        for (var i = 0; i < list.Batches.Count; i++)
        {
            // Read only now: a later batch that needs mipmaps replaces the texture that was loaded for an earlier one.
            if (_batchTextures[i].Current is { } texture)
            {
                Draw(list.Batches[i], texture, area, scale);
            }
        }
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
        _device.BlendState = batch.Blend == Engine.Blend.Add ? Additive : BlendState.AlphaBlend;
        _device.Textures[0] = texture;

        // Glyphs are rasterised at their final size; mipmap filtering would blur them.
        _device.SamplerStates[0] = texture.LevelCount > 1 ? _sampling : SamplerState.LinearClamp;
        _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.FirstQuad * 6, batch.QuadCount * 2);
    }

    /// <summary>
    /// Drawn so small that single pixels would be left out. Only asked of pictures that stand alone: there is always something
    /// small on the page of an atlas.
    /// </summary>
    private static bool IsMinified(DrawList list, in DrawBatch batch, float scale)
    {
        if (batch.Texture.IsAtlasPage)
        {
            return true;
        }

        var (from, to) = (list.Vertices[batch.FirstQuad * 4], list.Vertices[(batch.FirstQuad * 4) + 3]);
        var pixels = (to.Uv - from.Uv) * new System.Numerics.Vector2(batch.Texture.Width, batch.Texture.Height);
        return pixels.LengthSquared() > (to.Position - from.Position).LengthSquared() * scale * scale * 2;
    }

    private GpuTexture GpuTextureOf(Engine.Texture source)
    {
        if (source.Handle is not GpuTexture texture)
        {
            source.Handle = texture = new GpuTexture(source);
            _textures.Add(texture);
        }

        texture.LastDrawn = _frame;
        return texture;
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
}
