namespace Brimoth;

/// <summary>What the player can do for his heroes' levels and grades, and to get those whom he lacks.</summary>
public static class HeroGrowth
{
    private static Inventory Inventory => Global.Instance._inventory;

    public static long Keepsakes(int heroId) => Math.Max(0, Inventory.GetCount(HeroRules.KeepsakeOf(heroId)));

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

    public static void SendLevel(Character hero, UIButton? button = null) =>
        WebConnector.Add<WWWUpLevelCharacter>().Send(req => req._char = hero.Copy(), button);

    /// <summary>The answer celebrates the new grade.</summary>
    public static void GradeUp(Character hero, UIButton? button = null) =>
        WebConnector.Add<WWWUpGradeCharacter>().Send(req => req._char = hero.Copy(), button);
}
