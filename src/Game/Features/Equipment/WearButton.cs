namespace Brimoth;

/// <summary>The "Equip" button, which reads "Equipped" while the item is worn ("Equipment/WearButton").</summary>
public sealed class WearButton : Component
{
    private const int WearText = 820006;
    private const int WornText = 820007;

    public void Show(bool isWorn, bool isOwned = true)
    {
        var button = Node.Require<PriceButton>();
        button.Caption = Texts.Get(isWorn ? WornText : WearText);
        button.ShowPlain(isOwned && !isWorn);
        Node.SetActive("Worn", isWorn);
    }

    /// <summary>The same for what has several places to be worn in: "Equipped" can be pressed too, to choose another.</summary>
    public void ShowMovable(bool isWorn)
    {
        Show(isWorn);
        if (isWorn)
        {
            Node.Require<PriceButton>().ShowPlain();
            Node.Require<UIButton>().SetFace("button-secondary");
        }
    }
}
