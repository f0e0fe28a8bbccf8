/*
 * Follows a window's size and maximised state through full screen and a new start, with a fake
 * window in place of the system's. Start stands for a launch: it makes a new window and WindowSize
 * over the same Preferences, so what the second launch knows can come just from what Keep stored.
 */
namespace Brimoth.Desktop.Tests;

public sealed class WindowSizeTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-window").FullName;
    private readonly Preferences _preferences;

    public WindowSizeTests() => _preferences = new Preferences(Path.Combine(_folder, "preferences.json"), new ConsoleLog());

    public void Dispose()
    {
        _preferences.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_maximised_window_is_so_again_after_full_screen_and_at_the_next_start()
    {
        var (size, window) = Start();
        window.Size = (600, 1000);
        // Kept before maximising, while Size is still the normal size that has to come back later.
        size.Keep();
        window.Maximize();

        size.ToggleFullScreen();
        size.ToggleFullScreen();
        // The fake drops the maximised state on both toggles and changes NormalSize just through
        // SetNormalSize, so both values here were put back by WindowSize.
        Assert.Equal((true, (600, 1000)), (window.IsMaximized, window.NormalSize));
        size.Keep();

        (_, window) = Start();
        Assert.Equal((true, (600, 1000)), (window.IsMaximized, window.NormalSize));
    }

    private (WindowSize Size, FakeWindow Window) Start()
    {
        var window = new FakeWindow();
        var size = new WindowSize(window, _preferences);
        size.Restore();
        // Restores the size first: maximising overwrites Size with that of the desktop.
        size.RestoreMaximized();
        return (size, window);
    }

    /// <summary>As window managers do it: whoever leaves full screen is no longer maximised.</summary>
    private sealed class FakeWindow : ISystemWindow
    {
        private static readonly (int Width, int Height) Desktop = (1920, 1040);

        public bool IsFullScreen { get; private set; }

        public bool IsMaximized { get; private set; }

        public (int Width, int Height) NormalSize { get; private set; }

        public (int Width, int Height) Size { get; set; }

        public void SetNormalSize(int width, int height) => NormalSize = (width, height);

        /// <summary>
        /// NormalSize is left alone, so a size of 1920 × 1040 that gets stored as the normal one
        /// would show up in the assertions.
        /// </summary>
        public void Maximize() => (IsMaximized, Size) = (true, Desktop);

        public void ToggleFullScreen() => (IsFullScreen, IsMaximized, Size) = (!IsFullScreen, false, NormalSize);
    }
}
