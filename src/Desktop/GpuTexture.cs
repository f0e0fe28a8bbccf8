using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Brimoth.Desktop;

/// <summary>
/// The GPU's copy of a texture. Large files are decoded in the background, since that takes longer than a
/// frame; their quads are left out until then. Mipmaps keep a picture from shimmering when it is drawn small.
/// </summary>
internal sealed class GpuTexture(Engine.Texture source) : IDisposable
{
    /// <summary>Besides the full size; more would blend neighbours of an atlas into each other.</summary>
    public const int MipLevels = 3;

    private const int SyncLoadPixels = 256 * 256;
    private Task<byte[][]>? _loading;
    private Texture2D? _texture;
    private int _version;
    private bool _hasMipmaps;

    public long LastDrawn { get; set; }

    /// <summary>It has just been uploaded, so its decoded pixels are garbage.</summary>
    public bool IsNew { get; set; }

    /// <summary>Bytes on the GPU.</summary>
    public long Size => (long)source.Width * source.Height * 4;

    /// <summary>Null while it is loading. <see cref="Update"/> may dispose and replace it.</summary>
    public Texture2D? Current => _texture;

    /// <summary>Starts or finishes the upload that is due. False while there is nothing to draw yet.</summary>
    public bool Update(GraphicsDevice device, bool isMinified, bool wait)
    {
        if (source.Version > 0)
        {
            if (_texture is null || _version != source.Version)
            {
                Reupload(device);
            }
        }
        else if (_texture is null || _loading is not null || (isMinified && !_hasMipmaps))
        {
            Load(device, isMinified, wait);
        }

        return _texture is not null;
    }

    public void Dispose()
    {
        _texture?.Dispose();
        source.Handle = null;
    }

    /// <summary>Whatever changes, such as a page of glyphs, is drawn at its own size and must be there at once.</summary>
    private void Reupload(GraphicsDevice device)
    {
        if (_texture is null or { LevelCount: > 1 })
        {
            _texture?.Dispose();
            _texture = new Texture2D(device, source.Width, source.Height, false, SurfaceFormat.Color);
        }

        _version = source.Version;
        _texture.SetData(Read());
    }

    private void Load(GraphicsDevice device, bool withMipmaps, bool wait)
    {
        if (_loading is null)
        {
            _hasMipmaps = withMipmaps;
            _loading = Task.Run(() => MipChain(withMipmaps ? MipLevels : 0));
        }

        if (!wait && source.Width * source.Height > SyncLoadPixels && !_loading.IsCompleted)
        {
            return;
        }

        var levels = _loading.GetAwaiter().GetResult();
        _texture?.Dispose();
        _texture = new Texture2D(device, source.Width, source.Height, levels.Length > 1, SurfaceFormat.Color);
        for (var i = 0; i < levels.Length; i++)
        {
            _texture.SetData(i, null, levels[i], 0, levels[i].Length);
        }

        _loading = null;
        IsNew = true;
    }

    private byte[][] MipChain(int mipLevels)
    {
        var levels = new List<byte[]> { Read() };
        var (width, height) = (source.Width, source.Height);
        while (levels.Count <= mipLevels && width > 1 && height > 1)
        {
            levels.Add(Halve(levels[^1], width, height));
            (width, height) = (width / 2, height / 2);
        }

        return [.. levels];
    }

    /// <summary>A damaged file shows as a loud colour, and the game goes on.</summary>
    private byte[] Read()
    {
        try
        {
            return source.ReadPixels();
        }
        catch (Exception e)
        {
            Engine.App.Current.Log.Error($"The picture \"{source.Name}\" can't be read.", e);
            var pixels = new byte[source.Width * source.Height * 4];
            MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(0xFFFF00FF);
            return pixels;
        }
    }

    private static byte[] Halve(byte[] pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (width / 2, height / 2);
        var half = new byte[halfWidth * halfHeight * 4];
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        var to = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = from.Slice(y * 2 * width, width);
            var lower = from.Slice(((y * 2) + 1) * width, width);
            var row = to.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
            {
                // Two of the four bytes at once, each with room for the sum.
                var (a, b, c, d) = (upper[x * 2], upper[(x * 2) + 1], lower[x * 2], lower[(x * 2) + 1]);
                var even = (a & 0xFF00FF) + (b & 0xFF00FF) + (c & 0xFF00FF) + (d & 0xFF00FF) + 0x020002;
                var odd = ((a >> 8) & 0xFF00FF) + ((b >> 8) & 0xFF00FF) + ((c >> 8) & 0xFF00FF) + ((d >> 8) & 0xFF00FF) + 0x020002;
                row[x] = ((even >> 2) & 0xFF00FF) | (((odd >> 2) & 0xFF00FF) << 8);
            }
        }

        return half;
    }
}
