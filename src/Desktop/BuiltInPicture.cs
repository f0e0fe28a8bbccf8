using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>A picture of the built-in pack that the window itself draws, read in the background.</summary>
internal sealed class BuiltInPicture(string contentFolder, string name)
{
    private readonly Task<Texture?> _reading = Task.Run(() => Read(Path.Combine(contentFolder, "builtin.zip"), name));

    /// <summary>Null also while it isn't there yet.</summary>
    public Texture? Texture => _reading.IsCompleted ? Wait() : null;

    public Texture? Wait() => _reading.GetAwaiter().GetResult();

    public static void Add(DrawList list, Texture texture, Vector2 corner, Vector2 size, float alpha, Rect? clip = null)
    {
        var quad = list.Add(texture, 1, clip: clip);
        for (var i = 0; i < quad.Length; i++)
        {
            var uv = new Vector2(i % 2, i / 2);
            quad[i] = new Vertex(corner + (uv * size), uv, Color.White.WithAlpha(alpha).Pack());
        }
    }

    /// <summary>Null when the pack lacks it or is damaged, which the game reports as soon as it opens the pack itself.</summary>
    private static Texture? Read(string pack, string name)
    {
        try
        {
            using var bundle = Bundle.Open(pack);
            return bundle.Load<Texture>(name) is { } picture && picture.ReadPixels() is var pixels
                ? new Texture(name, picture.Width, picture.Height, () => pixels)
                : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            return null;
        }
    }
}
