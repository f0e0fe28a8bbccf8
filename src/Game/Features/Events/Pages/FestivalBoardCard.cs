using System.Numerics;

namespace Brimoth;

/// <summary>One cell of a festival board, with its link to the cell that it needs.</summary>
public sealed class FestivalBoardCard : Component
{
    private ItemCard _itemCard = null!;

    public DesignFestivalBoardList.Data Row { get; private set; } = null!;

    /// <summary>Null for a cell that needs none of this board.</summary>
    public BoardLink? Link { get; set; }

    public bool IsClaimed => Global.Instance._eventFestivalBoardManager.IsReward(Row.festivalId, Row.id);

    public void Init(DesignFestivalBoardList.Data row, int currencyId, Action<FestivalBoardCard> select)
    {
        Row = row;
        Node.Name = $"Cell{row.id}";
        Node.Position = new Vector3(row.posX, row.posY, 0);
        Node.SetAmount("Price", currencyId, row.purchaseValue);
        _itemCard = ItemCard.Add(Node.Require("Position"), RewardOf(row).GetItem(), baseTouch: false, isCondtion: false);
        _itemCard.Node.OnClick("", () => select(this));
    }

    public static ItemReward RewardOf(DesignFestivalBoardList.Data row) => new(row.rewardItemId, row.rewardItemValue);

    /// <param name="isOnWay">It would be bought with the chosen cell.</param>
    public void UpdateCard(bool isSelected, bool isOnWay)
    {
        _itemCard.Check(IsClaimed);
        _itemCard.Select(isSelected);
        Node.SetActive("Price", !IsClaimed);
        Node.SetActive("Ready", isOnWay);
        Link?.Show(IsClaimed);
        Link?.ShowReady(isOnWay);
    }
}
