/*
 * Counts its own updates and writes the count to a label whenever at least a second of real time
 * has passed. OnCreate builds that label under the kept root.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Counts the frames of each second in the upper right corner.</summary>
public sealed class DrawFPS : Component
{
    private const int Depth = 700000;

    private UILabel? _text;
    private double _time;
    private int _fps;

    /// <summary>It stays when the scene changes.</summary>
    protected override void OnCreate()
    {
        var root = SceneBase.AddUIRoot(App.Kept, "FPS", Layers.UI);
        root.Add<UIPanel>().Depth = Depth;
        _text = root.AddChild("Label").Add<UILabel>();
        _text.Font = ResManager.GetUIFont();
        // Measured from the centre: 70 left of the right edge and 20 below the top.
        _text.Node.Position = new Vector3((Define.SCREEN_WIDTH / 2) - 70, (Define.SCREEN_HEIGHT / 2) - 20, 0);
        Node.Keep();
    }

    protected override void OnUpdate()
    {
        _fps++;
        if (App.Time.RealNow - _time >= 1)
        {
            // Not divided by the time passed: 60 frames in 1.01 seconds show as 60.
            _text?.Text = $"FPS : {_fps}";
            _time = App.Time.RealNow;
            _fps = 0;
        }
    }
}
