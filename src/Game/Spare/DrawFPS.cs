namespace Brimoth;

/// <summary>Shows the frames of each second in the upper right corner, in every scene.</summary>
public sealed class DrawFPS : Component
{
    private const int TextWidth = 90;

    private string _text = "";
    private double _time;
    private int _fps;

    protected override void OnCreate() => Node.Keep();

    protected override void OnUpdate()
    {
        _fps++;
        if (Time.RealNow - _time >= 1)
        {
            _text = $"FPS : {_fps}";
            _time = Time.RealNow;
            _fps = 0;
        }
    }

    protected override void OnGui(Gui gui) => gui.Text(_text, new(Define.SCREEN_WIDTH - TextWidth, 5), 20, Color.White);
}
