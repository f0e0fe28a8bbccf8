namespace Brimoth;

/// <summary>A task with its reward, its progress and the button that claims it ("Common/GoalRow"). It can be recycled.</summary>
public sealed class GoalRow : Component
{
    private const int WaitingText = 813107;

    public RewardRow Rewards => Node.Require<RewardRow>("Rewards");

    /// <summary>For other ways to claim, such as an advertisement or a price: set them after <see cref="SetState"/>.</summary>
    public PriceButton Button => Node.Require<PriceButton>("GetBtn");

    /// <summary>Progress beyond the goal reads as the goal.</summary>
    public void Show(string title, long progress, long goal, params IEnumerable<ItemReward> rewards)
    {
        Node.SetText("Title", title);
        Node.SetGauge("Gauge", Math.Min(progress, goal), goal);
        Rewards.Show(rewards);
    }

    /// <param name="claim">Runs for a press while the reward is ready, with the button to lock.</param>
    public void SetState(RewardState state, Action<UIButton> claim)
    {
        var isReady = Node.SetActive("Ready", state == RewardState.Ready);
        var isTaken = Node.SetActive("Complete", state == RewardState.Taken);
        Node.SetActive("GetBtn", !isTaken);
        Rewards.Cards.ForEach(card => card.IsGet(isTaken));
        Button.Caption = Texts.Get(isReady ? Texts.Claim : WaitingText);
        Button.OnPay(claim);
        if (isReady)
        {
            Button.ShowPlain();
        }
        else
        {
            Button.ShowWaiting();
        }
    }
}
