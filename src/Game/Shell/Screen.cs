namespace Brimoth;

/// <summary>
/// The screen as the game sees it. The window scales the frame by itself, so this is always the design frame, unless a
/// developer asks for another one to try the fitting of screens.
/// </summary>
public static class Screen
{
    public static int Width { get; set; } = Define.SCREEN_WIDTH;

    public static int Height { get; set; } = Define.SCREEN_HEIGHT;
}
