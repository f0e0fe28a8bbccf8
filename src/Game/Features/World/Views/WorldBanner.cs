namespace Brimoth;

/// <summary>Fills a row of a list of worlds ("World/Banner", or one with the same nodes).</summary>
public static class WorldBanner
{
    /// <param name="id">Names the row.</param>
    public static void Show(Node row, int id, SpriteData picture, int nameText, Action select)
    {
        row.Name = $"{id}";
        row.SetIcon("Bg/Picture", picture);
        row.SetText("NameLabel", nameText);
        row.OnClick("Bg", select);
    }

    public static void Show(Node row, DesignWorld.Data world, Action select)
    {
        Show(row, world._id, world._sprite, world._name, select);
        var rewards = row.Require<RewardRow>("ItemCardPosition");
        rewards.Show(StageRewards.OfWorld(world));

        // Unlike items, patterns have no details to open.
        rewards.Node.AllBelow<PatternCard>().ForEach(card => card.Node.OnClick("", select));
    }

    /// <param name="reason">What the player must do first; null for an open world.</param>
    public static void ShowLock(Node row, string? reason)
    {
        row.SetActive("NotOpenRoot", reason is not null);
        row.SetText("NotOpenRoot/LevelCloseLabel", reason ?? "");
    }
}
