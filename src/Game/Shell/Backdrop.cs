using System.Numerics;

namespace Brimoth;

/// <summary>What lies behind a popup or box: it darkens the screen and takes every press.</summary>
internal static class Backdrop
{
    public const string Name = "BackgroundAlpha";

    /// <summary>From the depth of the popup or box in front of it.</summary>
    public const int DepthOffset = -2;

    /// <summary>Large enough for any screen.</summary>
    private const int Width = Define.SCREEN_WIDTH * 2;
    private const int Height = Define.SCREEN_HEIGHT * 2;

    /// <summary>One pixel; its alpha is how dark a backdrop gets at most.</summary>
    public static Texture Pixel(string name, byte alpha) => new(name, 1, 1, () => [alpha, alpha, alpha, alpha]);

    public static Node Add(Node root, string name, Texture texture, float alpha, int popupDepth)
    {
        var node = root.AddChild(name);
        node.Add<Collider>().Size = new Vector3(Width, Height, 0);
        node.Add<UIPanel>().Depth = popupDepth + DepthOffset;
        var dark = node.AddChild(Name).Add<UITexture>();
        dark.Texture = texture;
        dark.Depth = -10;
        dark.Width = Width;
        dark.Height = Height;
        dark.Color = Color.Black.WithAlpha(alpha);
        return node;
    }
}
