/*
 * Gives WindowSize its hold on the real window, through MonoGame for size and full screen and
 * through SDL for maximising.
 */
using Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

internal sealed class SystemWindow(GraphicsDeviceManager graphics, GameWindow window) : ISystemWindow
{
    public bool IsFullScreen => graphics.IsFullScreen;

    public bool IsMaximized => (Sdl.GetWindowFlags(window.Window.Handle) & Sdl.Maximized) != 0;

    public (int Width, int Height) Size => (window.Window.ClientBounds.Width, window.Window.ClientBounds.Height);

    /// <summary>
    /// Resizes nothing by itself: MonoGame takes up the preferred size when it next applies its
    /// graphics settings.
    /// </summary>
    public void SetNormalSize(int width, int height) =>
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (width, height);

    public void Maximize() => Sdl.MaximizeWindow(window.Window.Handle);

    public void ToggleFullScreen() => graphics.ToggleFullScreen();
}
