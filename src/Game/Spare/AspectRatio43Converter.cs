/*
 * Scales the node's height by 2 minus the screen's width-to-height ratio and shifts its Y to
 * match, once at creation.
 */
namespace Brimoth;

/// <summary>Stretches its node in height by a fixed rule of the screen's shape, once.</summary>
public sealed class AspectRatio43Converter : Component
{
    protected override void OnCreate()
    {
        SetConverter();
        Invoke(Destroy, 2);
    }

    public void SetConverter()
    {
        var width = Option.GetOption(Option.OptionType.Original_Screen_Width, Screen.Width);
        var height = Option.GetOption(Option.OptionType.Original_Screen_Height, Screen.Height);
        // 768 x 1024 gives 2 - 0.75 = 1.25; a screen at least twice as wide as high gives 0 or
        // less and changes nothing.
        var stretch = 2 - ((float)width / height);
        if (stretch <= 0)
        {
            return;
        }

        var shift = ((stretch * Define.SCREEN_HEIGHT) - Define.SCREEN_HEIGHT) * 0.5f;
        // Multiplies the present scale, so a second call would stretch the node again.
        Node.Scale = Node.Scale with { Y = Node.Scale.Y * stretch };
        Node.Position = Node.Position with { Y = Node.Position.Y - (MathF.Sign(Node.Position.Y) * shift) };
    }
}
