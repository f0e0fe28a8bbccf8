namespace Brimoth;

/// <summary>A button of the HUD that leads to a small shop of its own.</summary>
public sealed class ShopPopupBtn : Component
{
    public DesignShopPopupButton.Data Row { get; private set; } = null!;

    /// <param name="position">Of the row in its table; the guide finds the button by it.</param>
    public void Init(DesignShopPopupButton.Data row, int position, Action<DesignShopPopupButton.Data> open)
    {
        Row = row;
        Node.Name = $"{position}";
        Node.SetText("Name", row._btnName);
        Node.SetIcon("Icon", row._sprite);
        Node.OnClick("", () => open(row));
    }

    public void SetNew(bool isNew) => Node.SetActive("New", isNew);
}
