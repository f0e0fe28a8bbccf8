namespace Brimoth.Desktop;

/// <summary>The window as its system holds it.</summary>
internal interface ISystemWindow
{
    bool IsFullScreen { get; }

    bool IsMaximized { get; }

    (int Width, int Height) Size { get; }

    /// <summary>What the window has at its start, and whenever it is neither maximised nor fills the screen.</summary>
    void SetNormalSize(int width, int height);

    void Maximize();

    /// <summary>Back from full screen it has its normal size.</summary>
    void ToggleFullScreen();
}
