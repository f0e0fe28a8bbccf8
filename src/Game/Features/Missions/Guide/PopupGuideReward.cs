namespace Brimoth;

/// <summary>A passing banner: what the guide has paid for goals that open nothing new.</summary>
public sealed class PopupGuideReward : PopupCelebration
{
    private const int GoalText = 823043;
    private const int GoalsText = 823044;

    private Action _closed = null!;

    /// <param name="closed">Runs when the banner has passed by or was pressed away.</param>
    public void InitPopup(List<ItemReward> rewards, int goals, Action closed)
    {
        _closed = closed;
        Node.Require<RewardRow>("AniRoot/Rewards").Show(rewards);
        CelebrateAndClose(goals > 1 ? Texts.Format(GoalsText, goals) : Texts.Get(GoalText));
    }

    public override void PopupCloseCall() => _closed();
}
