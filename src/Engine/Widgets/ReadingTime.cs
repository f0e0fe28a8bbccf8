namespace Brimoth.Engine;

/// <summary>
/// What opens unasked and has a price: below it only harmless buttons take a press in the first second, and for as long as the player
/// doesn't stop pressing.
/// </summary>
public sealed class ReadingTime : Component
{
    private const double Seconds = 1;

    [NotCopied]
    private double _start;

    [NotCopied]
    private bool _isOver;

    protected internal override void OnEnable() => (_start, _isOver) = (Time.RealNow, false);

    /// <param name="isBusy">The player has pressed a moment ago.</param>
    internal bool IsOver(bool isBusy) => _isOver |= !isBusy && Time.RealNow - App.Input.Filter.SeenAt(_start) >= Seconds;
}
