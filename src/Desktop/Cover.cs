using System.Numerics;
using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Brimoth.Desktop;

/// <summary>
/// The title as one picture. The window shows it from its first frame on, and whenever the game goes back to its title, over
/// all that is still on its way, and lets it fade once the game has something whole to show.
/// </summary>
internal sealed class Cover(string contentFolder) : IDisposable
{
    private const float FadeTime = 0.25f;

    /// <summary>The first frames of a scene take long: the fade is seen all the same.</summary>
    private const float MaxFadeStep = 1 / 15f;

    private readonly DrawList _list = new();
    private BuiltInPicture? _picture = Read(contentFolder);
    private Renderer? _renderer;
    private float _alpha = 1;

    /// <summary>It has faded out completely.</summary>
    public bool IsGone => _picture is null;

    /// <summary>Comes back, at once: a fade would stand still halfway while a slow machine loads the title.</summary>
    public void Return() => (_picture, _alpha) = (Read(contentFolder), 1);

    public void Fade(double seconds)
    {
        _alpha -= Math.Min((float)seconds, MaxFadeStep) / FadeTime;
        if (!IsGone && _alpha <= 0)
        {
            Dispose();
        }
    }

    public void Draw(GraphicsDevice device, Rectangle frame)
    {
        if (_picture?.Wait() is { } texture)
        {
            _list.Clear();
            BuiltInPicture.Add(_list, texture, default, new Vector2(Projection.Width, Projection.Height), _alpha);
            _renderer ??= new Renderer(device) { WaitsForPictures = true };
            _renderer.Draw(_list, frame);
        }
    }

    private static BuiltInPicture Read(string contentFolder) => new(contentFolder, "title_whole");

    public void Dispose()
    {
        _picture = null;
        _renderer?.Dispose();
        _renderer = null;
    }
}
