namespace Brimoth;

/// <summary>The tabs of the small shops that buttons of the main screen open.</summary>
public sealed class DesignShopPopupCategory : DesignShopCategory
{
    public override bool IsGetActiveShopPopupButton(Data category, IShopState state) =>
        TableManager.Get<DesignShopPopupButton>()?.GetActiveData(category, state) is not null;

    protected override Data Read(RowReader row) => new(row);
}
