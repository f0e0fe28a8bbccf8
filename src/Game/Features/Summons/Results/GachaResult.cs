namespace Brimoth;

/// <summary>What one summon has brought.</summary>
/// <param name="Offer">The step that is on sale after it.</param>
/// <param name="Characters">The new heroes.</param>
/// <param name="Items">One for each draw; a hero, new or not, is there as his keepsake.</param>
/// <param name="CountIndex">The button that was pressed.</param>
public sealed record GachaResult(
    GachaGroup Offer, List<Character> Characters, List<Item> Items, List<ItemReward> EventRewards, int CountIndex)
{
    /// <summary>From so many draws on, equal items share a card.</summary>
    private const int MergedFrom = 50;

    public bool IsStepLevelUp { get; init; }

    /// <summary>The last step's reward has become due again.</summary>
    public bool IsRepeatCountUp { get; init; }

    /// <summary>The most famous of the new heroes; null without any.</summary>
    public int? Newcomer => Characters.MaxBy(static hero => hero.GetFame())?._designId;

    /// <summary>One for each card, in the order of the reveal: the new heroes, each in place of a keepsake of his, then the items.</summary>
    public List<GachaPrize> GetPrizes()
    {
        var items = Items.ConvertAll(item => GachaPrize.OfItem(item._designId, item._count));
        foreach (var hero in Characters)
        {
            if (items.Find(item => item.CharacterId == hero._designId) is { } keepsake)
            {
                items.Remove(keepsake);
            }
        }

        return [.. Characters.Select(hero => GachaPrize.OfHero(hero._designId)), .. Items.Count < MergedFrom ? items : Merge(items)];
    }

    private static IEnumerable<GachaPrize> Merge(List<GachaPrize> items) =>
        items.GroupBy(item => item.Id).Select(same => GachaPrize.OfItem(same.Key, same.Sum(item => item.Count))).OrderBy(item => item.Rank);
}
