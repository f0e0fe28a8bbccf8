namespace Brimoth;

public static class Define
{
    /// <summary>The frame that every screen is laid out for.</summary>
    public const int SCREEN_WIDTH = 720;
    public const int SCREEN_HEIGHT = 1280;
}
