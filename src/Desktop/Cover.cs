using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Brimoth.Desktop;

/// <summary>
/// The title as one picture. The window shows it from its first frame on, over all that is still on its way, and lets it
/// fade once the game has something whole to show.
/// </summary>
internal sealed class Cover(string contentFolder) : IDisposable
{
    private const float FadeTime = 0.15f;

    private readonly Task<Engine.Texture?> _picture = Task.Run(() => Read(Path.Combine(contentFolder, "builtin.zip")));
    private readonly DrawList _list = new();
    private Renderer? _renderer;
    private float _alpha = 1;

    /// <summary>Nothing is left of it.</summary>
    public bool IsGone => _alpha <= 0;

    public void Fade(double seconds) => _alpha -= (float)seconds / FadeTime;

    public void Draw(GraphicsDevice device, Rectangle frame)
    {
        if (IsGone || _picture.GetAwaiter().GetResult() is not { } picture)
        {
            return;
        }

        var colour = new Engine.Color(1, 1, 1, _alpha).Pack();
        _list.Clear();
        var quad = _list.Add(picture, 1);
        for (var i = 0; i < quad.Length; i++)
        {
            var corner = new System.Numerics.Vector2(i % 2, i / 2);
            quad[i] = new Vertex(corner * new System.Numerics.Vector2(Projection.Width, Projection.Height), corner, colour);
        }

        _renderer ??= new Renderer(device) { WaitsForPictures = true };
        _renderer.Draw(_list, frame);
    }

    public void Dispose() => _renderer?.Dispose();

    /// <summary>Null when the pack lacks it or is damaged, which the game reports as soon as it opens the pack itself.</summary>
    private static Engine.Texture? Read(string pack)
    {
        try
        {
            using var bundle = Bundle.Open(pack);
            return bundle.Load<Engine.Texture>("title_whole") is { } picture && picture.ReadPixels() is var pixels
                ? new Engine.Texture(picture.Name, picture.Width, picture.Height, () => pixels)
                : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            return null;
        }
    }
}
