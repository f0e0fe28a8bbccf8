namespace Brimoth.Harness;

/// <summary>What the robot does on the screens of one feature. It begins and may end on any screen.</summary>
internal abstract class Errand(Hands hands)
{
    protected Hands Hands => hands;

    protected HeadlessGame Game => hands.Game;

    protected static StageManager Stages => StageManager.Instance;

    /// <summary>Left for later while new features still open one after the other.</summary>
    public virtual bool IsPastime => false;

    /// <summary>Left for later while the robot saves for a goal of the guide.</summary>
    public virtual bool SpendsGold => false;

    /// <summary>More room for soul stones, once the board is full. Gems are kept for it.</summary>
    protected static DesignShop.Data? ShelfToSaveFor => Stages.IsOpenSoulStone() && !SoulStoneManager.Instance.CheckGacha()
        ? TableManager.Require<DesignShop>().GetDatas(DesignShop.Data.FunctionType.SoulStoneMax)!.Find(shelf => !ShopManager.Instance.IsSoldOut(shelf))
        : null;

    public abstract void Run();

    protected static long Count(int itemId) => Global.Instance._inventory.GetCount(itemId);

    /// <summary>The price takes no more than one part in so many of what is owned.</summary>
    protected static bool IsWithinShare(IEnumerable<KeyValuePair<int, long>> price, int parts) =>
        price.All(cost => cost.Value <= Count(cost.Key) / parts);

    protected Node? Find(string path) => Game.Driver.Find(path);

    /// <summary>Does something on each tab of the open screen that has a red dot.</summary>
    protected void OnMarkedTabs(Action act)
    {
        act();
        foreach (var tab in Hands.Top?.GetBelow<TabBar>()?.Node.Children.Select(tab => tab.Name).ToList() ?? [])
        {
            if (Game.Shows($"Filter/{tab}/Off/New") && Hands.Tab(tab))
            {
                act();
            }
        }
    }
}
