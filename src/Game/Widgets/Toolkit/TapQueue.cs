namespace Brimoth;

/// <summary>
/// Taps on the button of a call that takes one level. The connector refuses a call that follows the last one of its class too soon, so
/// the next taps wait for their turn: three taps are three levels.
/// </summary>
public sealed class TapQueue : Component
{
    /// <summary>More would go on paying after the player has stopped.</summary>
    private const int MostWaiting = 3;

    /// <summary>Of all buttons: the rows of a list share a call.</summary>
    private static DateTime _lastSent;

    [NotCopied]
    private Action? _pay;

    [NotCopied]
    private int _waiting;

    private static bool IsTooSoon =>
        Util.GetCurrentTime() - _lastSent is var passed && passed >= TimeSpan.Zero && passed < CheckRequestSpanTime.Span;

    /// <param name="pay">Sends the call, if the player can still pay it.</param>
    public void Tap(Action pay)
    {
        _pay = pay;
        _waiting = Math.Min(_waiting + 1, MostWaiting);
        PayNext();
    }

    protected override void OnUpdate()
    {
        if (_waiting == 0)
        {
            return;
        }

        // The player has turned to something else, which the same button may level next.
        if (App.Input.Touches.Exists(touch => touch.Phase == TouchPhase.Began && touch.Pressed != Node))
        {
            _waiting = 0;
        }

        PayNext();
    }

    protected override void OnDisable() => _waiting = 0;

    private void PayNext()
    {
        if (_waiting == 0 || IsTooSoon || WebConnector.IsSpending)
        {
            return;
        }

        _waiting--;
        _pay!();
        if (WebConnector.IsSpending)
        {
            _lastSent = Util.GetCurrentTime();
        }
        else
        {
            _waiting = 0;
        }
    }
}
