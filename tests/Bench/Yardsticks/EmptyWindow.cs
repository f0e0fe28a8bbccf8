using Microsoft.Xna.Framework;

namespace Brimoth.Bench;

/// <summary>The least that the window library can do: the yardstick of a start.</summary>
public sealed class EmptyWindow : Game
{
    public const string Argument = "--empty-window";
    public const string Line = "drawn";

    private EmptyWindow() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 720, PreferredBackBufferHeight = 1280 };

    public static void Show()
    {
        using var window = new EmptyWindow();
        window.Run();
    }

    protected override void Draw(GameTime gameTime)
    {
        GraphicsDevice.Clear(Color.Black);
        Console.WriteLine(Line);
        Exit();
    }
}
