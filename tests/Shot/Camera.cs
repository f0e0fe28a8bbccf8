using Brimoth.Desktop;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Brimoth.Shot;

/// <summary>Turns draw lists into pictures, with the renderer of the game and no visible window.</summary>
internal sealed class Camera : Xna.Game
{
    private const int KeptShots = 3;

    private static readonly SKImageInfo Format = new((int)Projection.Width, (int)Projection.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);

    /// <summary>Samples share most of their pictures, and decoding those takes longer than all else.</summary>
    private readonly Renderer _renderer;

    private readonly RenderTarget2D _target;

    public Camera()
    {
        _ = new Xna.GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef };
        RunOneFrame();
        _renderer = new Renderer(GraphicsDevice) { WaitsForPictures = true };
        _target = new RenderTarget2D(GraphicsDevice, Format.Width, Format.Height);
    }

    public SKImage Take(DrawList list)
    {
        GraphicsDevice.SetRenderTarget(_target);
        GraphicsDevice.Clear(Surroundings.Dark);
        _renderer.Draw(list, _target.Bounds);
        _renderer.EvictUnused(KeptShots);
        GraphicsDevice.SetRenderTarget(null);
        var pixels = new byte[Format.BytesSize];
        _target.GetData(pixels);

        // Only then the textures that were disposed of are freed.
        GraphicsDevice.Present();
        return SKImage.FromPixelCopy(Format, pixels);
    }

    /// <summary>As a PNG that is quick to write rather than small.</summary>
    public static void Save(SKImage picture, string file)
    {
        using var pixels = picture.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        File.WriteAllBytes(file, png.ToArray());
    }
}
