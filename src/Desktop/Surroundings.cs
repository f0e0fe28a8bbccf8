/*
 * Fills the margins that the frame leaves in the window. Draw clears the whole window and stops
 * there if the frame covers nearly all of it. Otherwise it has Build lay out the background and
 * the shadows in a draw list, which is kept and drawn again until the frame, the window or the
 * picture changes.
 */
using System.Numerics;
using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Brimoth.Desktop;

/// <summary>What the window shows beside the frame: the game's night, with the frame's shadow on it.</summary>
/// <param name="contentFolder">Null for the night without its picture.</param>
internal sealed class Surroundings(string? contentFolder) : IDisposable
{
    public static readonly Microsoft.Xna.Framework.Color Dark = new(0x0C, 0x10, 0x22);

    /// <summary>
    /// In window pixels; Build scales it.
    /// </summary>
    private const float ShadowWidth = 28;
    private static readonly Engine.Color Top = new(0x26 / 255f, 0x2E / 255f, 0x55 / 255f);
    private static readonly Engine.Color Bottom = new(0x10 / 255f, 0x15 / 255f, 0x2B / 255f);
    private readonly DrawList _list = new();
    private Renderer? _renderer;
    private BuiltInPicture? _picture;
    /// <summary>
    /// What the list was built for. The picture is part of it, so one that turns up later causes a
    /// rebuild.
    /// </summary>
    private (Rectangle Frame, Rectangle Window, Engine.Texture? Picture) _drawnFor;

    public void Draw(GraphicsDevice device, Rectangle frame)
    {
        var window = device.PresentationParameters.Bounds;

        // Only the viewport is cleared, and the first one is smaller than the window.
        device.Viewport = new Viewport(window);
        device.Clear(Dark);
        // A margin of two pixels or less in total is left in the plain dark colour.
        if (window.Width - frame.Width <= 2 && window.Height - frame.Height <= 2)
        {
            return;
        }

        _picture ??= contentFolder is null ? null : new BuiltInPicture(contentFolder, "around");
        var picture = _picture?.Texture;
        if (_drawnFor != (frame, window, picture))
        {
            _drawnFor = (frame, window, picture);
            Build(frame, window, picture);
        }

        _renderer ??= new Renderer(device);
        _renderer.Draw(_list, window);
    }

    public void Dispose() => _renderer?.Dispose();

    private void Build(Rectangle frame, Rectangle window, Engine.Texture? picture)
    {
        // The renderer takes the width of its area for that of the frame.
        var scale = Projection.Width / window.Width;
        // In a window 1600 pixels wide, a frame that starts at pixel 200 gets a left of one eighth
        // of Projection.Width.
        var (left, right, top, bottom) = (frame.X * scale, frame.Right * scale, frame.Y * scale, frame.Bottom * scale);
        var (width, height) = (Projection.Width, window.Height * scale);
        var shadow = ShadowWidth * scale;
        _list.Clear();
        // Margins are filled on one axis only: left and right if the frame starts away from the
        // left edge, otherwise above and below.
        foreach (var side in (ReadOnlySpan<Rect>)(left > 0
            ? [new(0, 0, left, height), new(right, 0, width - right, height)]
            : [new(0, 0, width, top), new(0, bottom, width, height - bottom)]))
        {
            if (picture is null)
            {
                // The gradient spans the whole window and is only clipped to the side, so both
                // strips belong to one background.
                Add(0, 0, width, height, Top, Top, Bottom, Bottom, side);
            }
            else
            {
                // As large as it takes to fill the window.
                var size = MathF.Max(width / picture.Width, height / picture.Height) * new Vector2(picture.Width, picture.Height);
                // Centred, with the excess outside. For an area of 1600 by 900 and a picture of
                // 1000 by 1000, the size is 1600 by 1600 and the top is at -350.
                BuiltInPicture.Add(_list, picture, (new Vector2(width, height) - size) / 2, size, 1, side);
            }
        }

        // The shadows are added after the background so that they lie over it. They are dark at
        // the frame's edge and fade outwards.
        var (dark, clear) = (new Engine.Color(0, 0, 0, 0.45f), Engine.Color.Clear);
        if (left > 0)
        {
            Add(left - shadow, 0, left, height, clear, dark, clear, dark);
            Add(right, 0, right + shadow, height, dark, clear, dark, clear);
        }
        else
        {
            Add(0, top - shadow, width, top, clear, clear, dark, dark);
            Add(0, bottom, width, bottom + shadow, dark, dark, clear, clear);
        }
    }

    private void Add(
        float left, float top, float right, float bottom,
        Engine.Color topLeft, Engine.Color topRight, Engine.Color bottomLeft, Engine.Color bottomRight, Rect? clip = null)
    {
        var quad = _list.Add(Engine.Texture.White, 1, clip: clip);
        // The corners go left to right, the top pair first. Texture coordinates can stay at
        // default because the texture is plain white.
        quad[0] = new Vertex(new(left, top), default, topLeft.Pack());
        quad[1] = new Vertex(new(right, top), default, topRight.Pack());
        quad[2] = new Vertex(new(left, bottom), default, bottomLeft.Pack());
        quad[3] = new Vertex(new(right, bottom), default, bottomRight.Pack());
    }
}
