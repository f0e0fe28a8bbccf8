namespace Brimoth;

/// <summary>What the player can do for his heroes' levels and grades, and to get those whom he lacks.</summary>
public static class HeroGrowth
{
    private const int GradeUpText = 824512;
    private const int CallText = 824513;

    private static Inventory Inventory => Global.Instance._inventory;

    public static long Keepsakes(int heroId) => Math.Max(0, Inventory.GetCount(HeroRules.KeepsakeOf(heroId)));

    /// <summary>What the keepsakes of that hero are good for next, and how many there are; empty at his last grade.</summary>
    public static string DescribeKeepsakes(int heroId)
    {
        var owned = Inventory.FindCharacter(heroId);
        var needed = owned is null ? HeroRules.SummonPrice(heroId) : HeroRules.NextGradePrice(owned)?.GetAt(0).Value;
        return needed is null ? "" : Texts.Format(owned is null ? CallText : GradeUpText, Keepsakes(heroId), needed);
    }

    /// <summary>So many keepsakes at once arrive as the hero himself.</summary>
    public static bool IsWholeHero(DesignItem.Data item, long count) =>
        item._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon
            && count >= HeroRules.SummonPrice(item._useFunctionValue) && Inventory.FindCharacter(item._useFunctionValue) is null;

    public static bool CanSummon(int heroId) =>
        Inventory.FindCharacter(heroId) is null && Keepsakes(heroId) >= HeroRules.SummonPrice(heroId);

    /// <summary>Keepsakes become the hero, who is celebrated.</summary>
    public static void Summon(int heroId, UIButton? button = null) =>
        WebConnector.Add<WWWUseItem>().Send(req => req._itemId = HeroRules.KeepsakeOf(heroId), button);

    /// <summary>One level on the client, for <see cref="HoldToLevel"/>; <see cref="SendLevel"/> reports it.</summary>
    public static bool LevelUp(Character hero)
    {
        if (HeroRules.NextLevelPrice(hero) is not { } price || !HoldToLevel.TryBook(price))
        {
            return false;
        }

        hero._level++;
        return true;
    }

    public static void SendLevel(Character hero) => WebConnector.Add<WWWUpLevelCharacter>().Send(req => req._char = hero.Copy());

    /// <summary>The answer celebrates the new grade.</summary>
    public static void GradeUp(Character hero, UIButton? button = null) =>
        WebConnector.Add<WWWUpGradeCharacter>().Send(req => req._char = hero.Copy(), button);
}
