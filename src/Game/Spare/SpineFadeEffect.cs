/*
 * Begin stores the direction and callback and schedules EndFade. Until then OnUpdate advances the
 * progress and Show turns it into an alpha. EndFade sets the final alpha and reports back.
 */
namespace Brimoth;

/// <summary>Fades the figure at or below its node.</summary>
public sealed class SpineFadeEffect : Component
{
    /// <summary>Too faint to be drawn, yet still in the draw order.</summary>
    private const float Faint = 1 / 255f;

    private float _speed = 0.2f;
    private Rig? _skeletonAnimation;

    [NotCopied]
    private Action? _fadeDelegate;

    [NotCopied]
    private FadeType _fadeType;

    [NotCopied]
    private float _time;

    private enum FadeType
    {
        None,
        In,
        Out,
    }

    public static SpineFadeEffect Add(Node target) => target.GetOrAdd<SpineFadeEffect>();

    /// <summary>Seconds of a fade.</summary>
    public void SetSpeed(float speed) => _speed = speed;

    public void FadeIn(Action? callback = null) => Begin(FadeType.In, callback);

    public void FadeOut(Action? callback = null) => Begin(FadeType.Out, callback);

    protected override void OnCreate() => _skeletonAnimation = Node.GetBelow<Rig>();

    protected override void OnUpdate()
    {
        if (_fadeType != FadeType.None)
        {
            // Reads _speed every frame, whereas the end was scheduled in Begin, so SetSpeed during
            // a fade changes its pace but not its end.
            _time += Time.Delta / _speed;
            Show(Math.Clamp(_time, 0, 1));
        }
    }

    private void Begin(FadeType type, Action? callback)
    {
        _fadeType = type;
        _fadeDelegate = callback;
        _time = 0;
        // Without this the timer of an interrupted fade would end the new one early. The
        // interrupted fade's callback is never called.
        CancelInvoke(EndFade);
        Invoke(EndFade, _speed);
    }

    private void EndFade()
    {
        // Must come before the type is reset, because Show reads it to choose the direction.
        Show(1);
        _fadeType = FadeType.None;
        // Comes last, so the callback can start another fade without having its type overwritten.
        _fadeDelegate?.Invoke();
    }

    private void Show(float progress) => _skeletonAnimation?.Color =
        Color.White.WithAlpha(_fadeType == FadeType.In ? Faint + ((1 - Faint) * progress) : 1 - ((1 - Faint) * progress));
}
