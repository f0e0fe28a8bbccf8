/*
 * Shows one completion reward with its gauge, percentage and claim button, and leaves the claim
 * itself to the action that the caller passes in.
 */
namespace Brimoth;

/// <summary>The reward for finishing every mission of a screen, and how far the player is ("Missions/CompleteReward").</summary>
public sealed class CompletionPanel : Component
{
    private const int UnfinishedText = 823001;

    public void Show(ItemReward reward, long done, long total, bool isTaken, Action<UIButton> claim)
    {
        Node.Require<RewardRow>("Rewards").Show([reward], isTaken);
        Node.SetText("RewardLabel", $"{reward.GetName()} x {reward._count:N0}");
        Node.SetGauge("Guage", done, total);
        // Whole-number division rounds down, so 2 of 3 gives 66% and 100% needs every mission
        // done. The Math.Max keeps a total of zero from dividing by zero.
        Node.SetText("Guage", $"{done * 100 / Math.Max(1, total)}%");
        Node.SetActive("Complete", isTaken);
        Node.SetActive("GetBtn", !isTaken);
        var button = Node.Require<PriceButton>("GetBtn");
        button.OnPay(claim);
        if (done >= total)
        {
            button.ShowPlain();
        }
        else
        {
            button.ShowOff(Texts.Get(UnfinishedText));
        }
    }
}
