namespace Brimoth;

/// <summary>The summon tab, which lies in the node "GachaRoot".</summary>
public sealed partial class PopupShop
{
    public void UpdateGachaCardList()
    {
        // TODO(GachaCard): UpdateUI() of every card. LockGachaBtnList(www) belongs here too.
    }

    private void InitGachaList()
    {
        // TODO(GachaCard): a card for each of GachaManager.GetActiveGachaList(false, false) by _order, its buttons bound to BuyGacha.
    }

    // TODO(GachaCard): the material of each card's first button, where the player owns any.
    private IEnumerable<int> GetGachaCurrencies() => [];
}
