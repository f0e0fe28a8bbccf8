namespace Brimoth;

/// <summary>The card of an offer with a button for each of its first two counts.</summary>
public sealed class GachaCard : GachaCardBase
{
    private static readonly string[] Buttons = ["ButtonGrid/Buy1Button", "ButtonGrid/Buy2Button"];

    /// <summary>True when the request was sent.</summary>
    public bool Buy(int index) => CheckOpen() && GachaPurchase.Prepare(Offer!, index) is { } call && Send(call);

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var (index, path) in Buttons.Index())
        {
            Node.OnClick(path, () => Buy(index));
        }
    }

    protected override void InitSummonBtn(GachaGroup offer)
    {
        foreach (var (index, path) in Buttons.Index())
        {
            GachaPurchase.Show(Node.Require<PriceButton>(path), offer, index);
        }
    }
}
