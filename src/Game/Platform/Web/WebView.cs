using System.Numerics;

namespace Brimoth;

/// <summary>Shows web pages in a frame of the screen.</summary>
public abstract class WebView : Component
{
    /// <summary>A page is there to be read. Never comes inside <see cref="Load"/>.</summary>
    public Action? Finished { get; set; }

    /// <summary>Runs when the page can't be shown, with the reason.</summary>
    public Action<string>? Failed { get; set; }

    /// <summary>The player leaves from inside the page.</summary>
    public Action? Left { get; set; }

    public abstract void Load(string url);

    /// <summary>In pixels of the screen, from its top left corner.</summary>
    public abstract void Place(Vector2 position, Vector2 size);
}
