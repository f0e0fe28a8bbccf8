namespace Brimoth;

/// <summary>One tile of a calendar or a track of rewards ("Common/RewardStep"). While it is ready, a press anywhere claims it.</summary>
public sealed class RewardStep : Component
{
    public RewardRow Rewards => Node.Require<RewardRow>("Rewards");

    /// <param name="claim">Gets the button to lock.</param>
    public void Show(string caption, ItemReward reward, RewardState state, Action<UIButton> claim)
    {
        Node.SetText("Label", caption);
        Rewards.Show([reward], isObtained: state == RewardState.Taken);
        Node.SetActive("Ready", state == RewardState.Ready);
        if (Node.SetActive("GetBtn", state == RewardState.Ready))
        {
            Rewards.Cards.ForEach(static card => card.SetShopCard());
        }

        Node.OnClick("GetBtn", claim);
    }
}
