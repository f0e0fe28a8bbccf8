namespace Brimoth;

/// <summary>The name and level of an offer in "Lv", and in the bar "Graph" the way to its next level or repeated reward.</summary>
public sealed class GachaLevelBar : Component
{
    private const int RepeatText = 54666;

    public void Show(GachaGroup offer)
    {
        var step = GachaManager.Instance.GetOfferOnSale(offer);
        Node.SetText("Lv", step.GetTitle());
        if (!Node.SetActive("Graph", step._stepGroup > 0))
        {
            return;
        }

        var count = GachaManager.Instance.GetStepCount(step);
        if (step._stepCompleteValue is > 0 and var needed)
        {
            ShowBar(count, needed, $"{Math.Min(count, needed)}/{needed}");
        }
        else if (step.GetBonus(DesignGachaLevelBonus.Data.eRewardType.repeat) is { rewardCondition: > 0 and var round })
        {
            ShowBar(count % round, round, Texts.Format(RepeatText, count % round, round));
        }
        else
        {
            ShowBar(1, 1, Texts.Get(Texts.Max));
        }
    }

    private void ShowBar(int count, int needed, string text)
    {
        Node.SetGauge("Graph", count, needed);
        Node.SetText("Graph", text);
    }
}
