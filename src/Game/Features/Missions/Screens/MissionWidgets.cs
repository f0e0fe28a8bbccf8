namespace Brimoth;

/// <summary>What the mission screens show alike.</summary>
public static class MissionWidgets
{
    /// <summary>A goal in the words and the number format of its criteria.</summary>
    public static void ShowGoal(this GoalRow row, CriteriaData criteria, long value, ItemReward reward)
    {
        var format = TableManager.Require<DesignCriteria>()._dicData[criteria._type];
        row.Show(TableManager.GetCriteriaDesc(criteria), value, criteria._value, reward);
        row.Node.SetText("Gauge", $"{format.GetValue(value)} / {format.GetValue(criteria._value)}");
    }

    /// <summary>Binds the screen's button "AllGet", which is grey while there is nothing to claim.</summary>
    public static void ShowAllGet(this Node screen, bool isReady, Action<UIButton> claim)
    {
        var button = screen.Require<PriceButton>("AllGet");
        button.OnPay(claim);
        if (isReady)
        {
            button.ShowPlain();
        }
        else
        {
            button.ShowOff(Texts.Get(Texts.NothingToClaim));
        }
    }

    public static void ShowCurrencies(this Node screen) =>
        screen.Require<CurrencyBar>("MoneyPosition").Show(ItemIds.Gold, ItemIds.Gems);

    /// <summary>Claimable rows come first, claimed ones last.</summary>
    public static int Rank(this RewardState state) => state switch
    {
        RewardState.Ready => 0,
        RewardState.Waiting => 1,
        _ => 2,
    };
}
