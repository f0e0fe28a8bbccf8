using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>How large the window is: as the player left it, across full screen and from start to start.</summary>
internal sealed class WindowSize(ISystemWindow window, Preferences preferences)
{
    private const string WidthKey = "WindowWidth";
    private const string HeightKey = "WindowHeight";
    private const string MaximizedKey = "WindowMaximized";
    private const float StandardDpi = 96;

    /// <summary>Before there is a window.</summary>
    public void Restore()
    {
        var (width, height) = (preferences.GetInt(WidthKey), preferences.GetInt(HeightKey));
        (width, height) = width > 0 && height > 0 && Fits(width, height) ? (width, height) : FirstSize();
        window.SetNormalSize(width, height);
    }

    /// <summary>Once there is a window, and when it comes back from full screen.</summary>
    public void RestoreMaximized()
    {
        if (preferences.GetInt(MaximizedKey) != 0)
        {
            window.Maximize();
        }
    }

    public void ToggleFullScreen()
    {
        Keep();
        window.ToggleFullScreen();
        if (!window.IsFullScreen)
        {
            RestoreMaximized();
        }
    }

    /// <summary>A maximised window keeps the size that it had before.</summary>
    public void Keep()
    {
        if (window.IsFullScreen)
        {
            return;
        }

        preferences.Set(MaximizedKey, window.IsMaximized ? 1 : 0);
        if (!window.IsMaximized)
        {
            var (width, height) = window.Size;
            window.SetNormalSize(width, height);
            preferences.Set(WidthKey, width);
            preferences.Set(HeightKey, height);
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
