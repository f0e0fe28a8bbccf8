/*
 * Turns copies of a piece into pieces of the next grade, at _needUpgradeCount copies each.
 * OpenIfAllowed screens the piece before opening the popup; the base then calls ShowStep, which
 * fills the form and the slider, and UpdateCount redraws the captions for the chosen count.
 * Upgrade checks again and sends the request. Ack plays the effect, after which the base refreshes
 * the popup for another round.
 */
namespace Brimoth;

/// <summary>Combines copies of a piece into pieces of the next grade.</summary>
public sealed class PopupEquipmentUpgrade : PopupEquipmentStepBase
{
    private const int NoGradeUpText = 20703;
    private const int TooFewCopiesText = 46115;
    private const int GradeLockedText = 46177;

    private CountSlider Slider => Node.Require<CountSlider>("Normal/CountSlider");

    private long Copies => Global.Instance._inventory.GetCount(Row._itemId);

    /// <summary>Tells the player why not, if the piece is locked or its next grade is closed.</summary>
    public static void OpenIfAllowed(EquipmentShelf shelf, DesignEquipment.Data row)
    {
        if (!Manager.IsGradeUp(row) || IsLockedEgo(row.GetNext(1)))
        {
            InstanceMsg.AddMsg(NoGradeUpText);
        }
        else if (Manager.IsGradeLocked(row._itemId))
        {
            InstanceMsg.AddMsg(GradeLockedText);
        }
        else
        {
            PopupManager.Open<PopupEquipmentUpgrade>().InitPopup(shelf, row);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Upgrade":
                Upgrade(btn);
                return true;
            default:
                return false;
        }
    }

    public void Ack() => PlayResult("Prefab_EquimentUpgrade");

    protected override bool ShowStep()
    {
        // The test for 0 has to come before the division below, which would throw on it. Returning
        // false makes the base show "LastEnd" instead of the form.
        if (Row._needUpgradeCount == 0 || Row.GetNext(1) is not { } next || IsLockedEgo(next))
        {
            return false;
        }

        Change.ShowCards(AddCard, parent => EquipmentCards.Add(parent, next._itemId));
        Node.Require<PriceButton>("Normal/Upgrade").ShowPlain(Manager.IsReadyToUpgrade(Row));
        // At 3 copies per piece, 10 held copies give 3. With 2 held the quotient is 0 and is
        // raised to 1, so the form still shows what one piece takes, and Upgrade turns the press
        // down.
        Slider.Init(Math.Max(1, Copies / Row._needUpgradeCount), UpdateCount);
        return true;
    }

    protected override bool AllowsNext(DesignEquipment.Data next) => !next._isEgoGrade && Manager.CanUpgrade(next);

    /// <summary>
    /// Null counts as not locked, so a missing next grade has to be caught separately, as ShowStep
    /// does.
    /// </summary>
    private static bool IsLockedEgo(DesignEquipment.Data? row) => row is { _isEgoGrade: true } && !Manager.IsOpenEgo(row._slot);

    private void UpdateCount(long count) => Change.ShowCaptions($"-{count * Row._needUpgradeCount:N0}", $"+{count:N0}");

    private void Upgrade(UIButton button)
    {
        // The arrows change the piece without going through OpenIfAllowed, so the lock and the
        // grade are tested here too.
        if (Manager.IsGradeLocked(Row._itemId))
        {
            InstanceMsg.AddMsg(GradeLockedText);
        }
        else if (!Manager.IsGradeUp(Row))
        {
            InstanceMsg.AddMsg(NoGradeUpText);
        }
        else if (Copies < Slider.Count * Row._needUpgradeCount)
        {
            InstanceMsg.AddMsg(TooFewCopiesText);
        }
        else
        {
            WebConnector.Add<WWWUpgradeEquipment>().Send(req => (req._itemId, req._count) = (Row._itemId, Slider.Count), button);
        }
    }
}
