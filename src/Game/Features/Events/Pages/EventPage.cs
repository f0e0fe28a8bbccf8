namespace Brimoth;

/// <summary>A page of the event hub. It lives while its tab is chosen.</summary>
public abstract class EventPage : Component
{
    protected EventTimeLabels TimeLabels => Node.GetAbove<PopupEvent>()!.TimeLabels;

    /// <summary>Shows the present state. The hub calls it when the page is built, and after answers.</summary>
    public abstract void UpdateView();

    protected void InitHeader(int titleText) => Node.SetText("Header/Label_Name", titleText);

    protected void ShowCurrencies(params IEnumerable<int> itemIds) => Node.Require<CurrencyBar>("Header/MoneyPosition").Show(itemIds);
}
