namespace Brimoth;

/// <summary>A gauge of stacked bars, each in the next colour. Damage is queued and drawn one bar at a time.</summary>
public abstract class BossGraph : Component
{
    private const float SlideTime = 0.1f;

    private static readonly Color[] _hpColor =
    [
        Util.GetColor(255, 201, 0), Util.GetColor(0, 176, 255), Util.GetColor(186, 0, 255), Util.GetColor(255, 217, 0),
        Util.GetColor(61, 217, 78),
    ];

    protected UISlider _hpSlider = null!;
    protected UISlider _effectSlider = null!;

    /// <summary>The hit points that the visible bar has left.</summary>
    protected double _hp;

    /// <summary>Damage that the bar doesn't show yet.</summary>
    protected double _damage;

    private UISprite _nowHPSprite = null!;
    private UISprite _nextSprite = null!;
    private TweenSlider? _tweenSlider;

    protected bool IsSliding => _tweenSlider is { IsPlaying: true };

    protected override void OnCreate()
    {
        _hpSlider = Node.Require<UISlider>("Graph");
        _effectSlider = Node.Require<UISlider>("GraphEffect");
        _nowHPSprite = _hpSlider.Node.Require<UISprite>("NowHP");
        _nextSprite = _hpSlider.Node.Require<UISprite>("NextHP");
        _hpSlider.Foreground = _nowHPSprite;
    }

    /// <param name="behind">The bar that shows where this one is empty; null for none.</param>
    protected void SetupHPColor(int bar, int? behind)
    {
        _nowHPSprite.Color = ColorOf(bar);
        _nextSprite.Color = behind is { } index ? ColorOf(index) : Util.GetColor(0, 0, 0);
    }

    protected void SetBars(float value)
    {
        _tweenSlider?.Stop();
        _hpSlider.Value = _effectSlider.Value = value;
    }

    /// <summary>One bar jumps to the value, and the other follows from where that one stood.</summary>
    protected void StartSlider(UISlider leading, UISlider trailing, float to)
    {
        trailing.Value = leading.Value;
        leading.Value = to;
        _tweenSlider = TweenSlider.Begin(trailing.Node, SlideTime, trailing.Value, to, Easing.EaseOut);
    }

    protected float ShareOf(double barSize) => _hp < 1 ? 0 : (float)(_hp / barSize);

    private static Color ColorOf(int bar) => _hpColor[((bar % _hpColor.Length) + _hpColor.Length) % _hpColor.Length];
}
