namespace Brimoth;

/// <summary>
/// A growth button. A tap takes one step and sends it; a hold takes a step a frame on the client and sends them all in one
/// request when it ends: at the release, at the first step that fails, or when its screen closes or turns to something else.
/// While a paid call is unanswered, a hold pauses and a tap is turned down. While steps are being saved, both wait.
/// </summary>
public sealed class HoldToLevel : Component
{
    private const int WaitText = 813120;

    /// <summary>More would go on levelling after the player has stopped.</summary>
    private const int MostWaiting = 3;

    [NotCopied]
    private Func<bool>? _step;

    [NotCopied]
    private Action<UIButton>? _send;

    [NotCopied]
    private bool _hasUnsentSteps;

    /// <summary>Taps that came while steps were being saved.</summary>
    [NotCopied]
    private int _waitingTaps;

    /// <summary>Steps are repeating.</summary>
    public bool IsHeld => Push.IsAuto();

    private AutoButtonPush Push => Node.GetOrAdd<AutoButtonPush>();

    /// <summary>Takes the button's taps and holds. Bind each copy of a row again.</summary>
    /// <param name="button">A plain button or a <see cref="PriceButton"/>.</param>
    /// <param name="step">Applies one level, mostly after <see cref="TryBook(int, long)"/>; false when it can't.</param>
    /// <param name="send">
    /// Sends the level as it now stands. A call that locks the button that it gets loses the taps until its answer.
    /// </param>
    public static HoldToLevel Add(Node button, Func<bool> step, Action<UIButton> send, float repeatSeconds = AutoButtonPush.REPEAT)
    {
        var hold = button.GetOrAdd<HoldToLevel>();
        (hold._step, hold._send) = (step, send);
        hold.Push.Init(button.Require<UIButton>(), hold.Held);
        hold.Push.ChangeRepeatTime(repeatSeconds);
        if (button.Get<PriceButton>() is { } price)
        {
            price.OnPay(hold.Tap);
        }
        else
        {
            button.OnClick("", hold.Tap);
        }

        return hold;
    }

    /// <inheritdoc cref="TryBook(IReadOnlyCollection{KeyValuePair{int, long}})"/>
    public static bool TryBook(int itemId, long count) => TryBook([new(itemId, count)]);

    /// <summary>
    /// Books the price of a step until the answer of the call that reports it (<c>ReportsSteps</c>), and has the counts shown
    /// again. False, and nothing booked, when the player has too little or a paid call is unanswered.
    /// </summary>
    public static bool TryBook(IReadOnlyCollection<KeyValuePair<int, long>> costs)
    {
        if (WebConnector.IsSpending || !CheckConsume.CheckConsumeResult(costs))
        {
            return false;
        }

        Global.Instance._inventory.AddConsumeTempData(costs);
        SceneDirector.GetCurScene()?.InvokeUpdateInventory();
        return true;
    }

    /// <summary>Ends every hold in that node's popup, while its screen still shows what was levelled.</summary>
    public static void FinishAllAround(Node node) =>
        node.GetAbove<PopupBase>()?.Node.AllBelow<HoldToLevel>().ForEach(hold => hold.Finish());

    public void Finish()
    {
        _waitingTaps = 0;
        Push.Cancel();
    }

    protected override void OnUpdate()
    {
        if (_waitingTaps > 0 && !WebConnector.IsSavingSteps && !WebConnector.IsSpending)
        {
            _waitingTaps--;
            Tap(Node.Require<UIButton>());
        }
    }

    protected override void OnDisable() => _waitingTaps = 0;

    private void Tap(UIButton button)
    {
        if (WebConnector.IsSpending)
        {
            InstanceMsg.AddMsg(WaitText);
            return;
        }

        if (WebConnector.IsSavingSteps)
        {
            _waitingTaps = Math.Min(_waitingTaps + 1, MostWaiting);
            return;
        }

        _hasUnsentSteps |= _step?.Invoke() == true;
        Send(button);
    }

    private void Held(UIButton button, AutoButtonPush.DelegateState state)
    {
        if (state == AutoButtonPush.DelegateState.Finish)
        {
            Send(button);
            return;
        }

        if (WebConnector.IsSpending || WebConnector.IsSavingSteps)
        {
            return;
        }

        // Set first: a step that hides the button ends the hold before it returns.
        var hadSteps = _hasUnsentSteps;
        _hasUnsentSteps = true;
        if (_step?.Invoke() != true)
        {
            _hasUnsentSteps &= hadSteps;
            Finish();
        }
    }

    private void Send(UIButton button)
    {
        if (_hasUnsentSteps)
        {
            _hasUnsentSteps = false;
            _send?.Invoke(button);
        }
    }
}
