/*
 * Finds which buttons for the current hero's enchantment and first potentials, and for the traits,
 * can be paid for right now, and gives the path to each. The searches are stored as delegates in a
 * list built once, so each enumeration asks the managers afresh. A search with nothing to offer
 * gives an empty sequence or null, and so adds no way.
 */
using static Brimoth.GuidePath;

namespace Brimoth;

/// <summary>The hero's enchantments and potentials, and the traits. His levels cost gold, and stand in <see cref="LevelWays"/>.</summary>
internal static class HeroWays
{
    /// <summary>
    /// Within one turn the list order decides, as the sort in GrowthAdvice is stable: enchanting
    /// stays ahead of potentials.
    /// </summary>
    public static GrowthWay[] All { get; } =
    [
        new(GrowthTurn.Use, EnchantHero),
        new(GrowthTurn.Use, RollFirstPotentials),

        new(GrowthTurn.Goods, ToTraits),
    ];

    /// <summary>The least grown one comes first.</summary>
    public static IEnumerable<List<string>> ToTraits() =>
        from row in TableManager.Require<DesignCharacteristic>()._data
        where StageManager.Instance.IsOpenCharacteristic() && CharacteristicManager.Instance.IsLevelUp(row.id)
        orderby CharacteristicManager.Instance.GetCharacteristicLevel(row.id)
        select Through("Character", "Filter/Characteristic", $"CharacteristicRoot/ScrollView/{row.id}/{row.id}")
            .Then("Character_CharacteristicDetailInfo", "Buttons/LearnBtn?", "Buttons/LvUpBtn+");

    /// <summary>
    /// The button may be a path of its own below Owned, as "Level/Button+" from LevelWays.
    /// </summary>
    public static List<string> OpenHeroes(string button) =>
        Through("Character", "SubFunction/Banner/Heroes").Then("Heroes", $"Owned/{button}");

    /// <summary>The goods of one slot after the other, and then the enchantment itself.</summary>
    private static IEnumerable<List<string>> EnchantHero()
    {
        if (PartyManager.Instance.GetCurrentPartyBattleCharacter() is not { } hero)
        {
            return [];
        }

        var screen = OpenHeroes("Enchant");
        // Without a payable slot the result is empty. All slots start from the same screen list,
        // so Then must return a new list, or the steps of one slot would run into the next.
        return hero.IsEnchant()
            ? [screen.Then("CharacterEnchant", "Enchant")]
            : hero.GetPayableSlots().Select(slot =>
                screen.Then("CharacterEnchant", $"Condition/Grid/{slot}").Then("ItemInfoNormal", "BtnType/SelectBtn/Select"));
    }

    /// <summary>A later roll may bring worse ones.</summary>
    private static List<string>? RollFirstPotentials()
    {
        if (PartyManager.Instance.GetCurrentPartyBattleCharacter() is not { } hero
            || Global.Instance._characterMagicManager.GetMagicIdList(hero._designId).Count > 0)
        {
            return null;
        }

        // The count held is zero because the check above lets only a hero without potentials
        // through.
        var price = TableManager.Require<DesignCharacterMagicPrice>().GetMagicTypeData(hero.GetDesignCharacter()!._magicType, holdCount: 0);
        return price is not null && CheckConsume.CheckConsumeResult(price._needItem)
            ? OpenHeroes("Potentials").Then("Potential", "AniRoot/OK")
            : null;
    }
}
