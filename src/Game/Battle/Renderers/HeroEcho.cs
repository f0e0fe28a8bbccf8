using System.Numerics;

namespace Brimoth;

/// <summary>
/// Shows its node's figure as the player's hero, in his clothes and with his weapon, but violet: for a skill that doubles him. It
/// leaps out of its place, or runs round it for as long as it is shown.
/// </summary>
public sealed class HeroEcho : Component
{
    private const float Flatness = 0.38f;
    private const float PopSeconds = 0.12f;

    /// <summary>Of a leap, to the right unless negative; of a round, the radius.</summary>
    public float _distance = 300;

    public bool _runsRound;

    /// <summary>Where the round begins, in shares of it.</summary>
    public float _start;

    /// <summary>Seconds before the echo appears.</summary>
    public float _delay;

    /// <summary>Seconds that a leap or one full circle takes.</summary>
    public float _seconds = 0.6f;

    private static readonly Color Violet = Util.GetColor(190, 162, 255);

    [NotCopied]
    private float _elapsed;

    [NotCopied]
    private float _scale;

    private Rig Figure => Node.Require<Rig>();

    protected override void OnEnable()
    {
        _elapsed = 0;
        Node.Scale = default;
        if (MainScene.CurrentBattle?.User?._characterResBase is { } hero)
        {
            _scale = hero.ShowOn(Figure);
            Figure.Color = Violet;
            Figure.Play(_runsRound ? UnitAnimation.Run : UnitAnimation.Attack, loop: true);
        }
    }

    protected override void OnUpdate()
    {
        _elapsed += Time.Delta;
        var time = _elapsed - _delay;
        var isOver = !_runsRound && time > _seconds;
        var size = time < 0 || isOver ? 0 : Math.Min(1, time / PopSeconds);
        if (!_runsRound)
        {
            size = Math.Min(size, (_seconds - time) / PopSeconds);
        }

        Node.Scale = new Vector3(Math.Max(0, size) * _scale);
        Node.Position = _runsRound ? Round(time) : Leap(Math.Clamp(time / _seconds, 0, 1));
    }

    private Vector3 Leap(float share)
    {
        Figure.FlipX = _distance < 0;
        return new Vector3(_distance * (1 - ((1 - share) * (1 - share))), 0, 0);
    }

    private Vector3 Round(float time)
    {
        var (sin, cos) = MathF.SinCos(((time / _seconds) + _start) * MathF.Tau);
        Figure.FlipX = sin > 0;
        return new Vector3(cos * _distance, sin * _distance * Flatness, 0);
    }
}
