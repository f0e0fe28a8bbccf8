using Brimoth.Engine;
using Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

/// <summary>How large the window is: as the player left it, across full screen and from start to start.</summary>
internal sealed class WindowSize(GraphicsDeviceManager graphics, Preferences preferences)
{
    private const string WidthKey = "WindowWidth";
    private const string HeightKey = "WindowHeight";
    private const string MaximizedKey = "WindowMaximized";
    private const float StandardDpi = 96;

    /// <summary>Before there is a window.</summary>
    public void Restore()
    {
        var (width, height) = (preferences.GetInt(WidthKey), preferences.GetInt(HeightKey));
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = width > 0 && height > 0 && Fits(width, height)
            ? (width, height)
            : FirstSize();
    }

    /// <summary>Once there is a window.</summary>
    public void RestoreMaximized(nint window)
    {
        if (preferences.GetInt(MaximizedKey) != 0)
        {
            Sdl.MaximizeWindow(window);
        }
    }

    public void ToggleFullScreen(nint window)
    {
        Keep(window);
        graphics.ToggleFullScreen();
    }

    /// <summary>A maximised window keeps the size that it had before.</summary>
    public void Keep(nint window)
    {
        if (graphics.IsFullScreen)
        {
            return;
        }

        var isMaximized = (Sdl.GetWindowFlags(window) & Sdl.Maximized) != 0;
        preferences.Set(MaximizedKey, isMaximized ? 1 : 0);
        var bounds = graphics.GraphicsDevice.PresentationParameters.Bounds;
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (bounds.Width, bounds.Height);
        if (!isMaximized)
        {
            preferences.Set(WidthKey, bounds.Width);
            preferences.Set(HeightKey, bounds.Height);
        }
    }

    private static bool Fits(int width, int height) => Usable() is not { } usable || (width <= usable.Width && height <= usable.Height);

    /// <summary>The frame's own size, larger on a dense screen and smaller where it would not fit.</summary>
    private static unsafe (int Width, int Height) FirstSize()
    {
        var density = StandardDpi;
        var scale = 1f;
        if (Sdl.GetDisplayDpi(0, null, &density, null) == 0 && density > StandardDpi * 1.25f)
        {
            // In quarters, as systems scale.
            scale = MathF.Round(density / StandardDpi * 4) / 4;
        }

        if (Usable() is { } usable)
        {
            // Room for the title bar.
            const float UsableFraction = 0.94f;
            scale = Math.Min(scale, UsableFraction * Math.Min(usable.Width / Projection.Width, usable.Height / Projection.Height));
        }

        return ((int)(Projection.Width * scale), (int)(Projection.Height * scale));
    }

    /// <summary>The screen without the system's bars; null where the system doesn't tell.</summary>
    private static unsafe (int Width, int Height)? Usable()
    {
        var bounds = stackalloc int[4];
        return Sdl.GetDisplayUsableBounds(0, bounds) == 0 && bounds[3] > 0 ? (bounds[2], bounds[3]) : null;
    }
}
