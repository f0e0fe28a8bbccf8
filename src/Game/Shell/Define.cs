namespace Brimoth;

/// <summary>The size of the design frame.</summary>
public static class Define
{
    /// <summary>The frame that every screen is laid out for.</summary>
    public const int SCREEN_WIDTH = 720;
    public const int SCREEN_HEIGHT = 1280;
}
