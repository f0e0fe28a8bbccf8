namespace Brimoth;

/// <summary>
/// Runs down frame by frame. When it starts anew right after its end, the time by which the last frame missed that end counts, or
/// large frames would make each round longer.
/// </summary>
internal struct Countdown
{
    /// <summary>Sixty frames of a sixtieth aren't exactly a second: such an error must not cost another frame.</summary>
    public const float RoundingError = 0.001f;

    /// <summary>After the end, for one frame, the time by which it was missed.</summary>
    private float _left;

    public readonly bool IsRunning => _left > RoundingError;

    public readonly float Left => IsRunning ? _left : 0;

    public void Start(float seconds) => _left = IsRunning ? seconds : seconds + _left;

    /// <summary>False when it had ended before this frame.</summary>
    public bool Run(float deltaTime)
    {
        var wasRunning = IsRunning;
        _left = wasRunning ? _left - deltaTime : 0;
        return wasRunning;
    }
}
