namespace Brimoth;

/// <summary>What a stage outside the normal worlds would pay the player, without its random drops.</summary>
public static class StageRewards
{
    /// <summary>What a world is known for, without counts: its main items, after the patterns of its first stage.</summary>
    public static IEnumerable<ItemReward> OfWorld(DesignWorld.Data world) =>
        PatternsOf(world).Concat(world._majorReward.Select(itemId => new ItemReward(itemId, 0)));

    public static IEnumerable<ItemReward> OfFirstClear(DesignStage.Data stage) =>
        stage._firstRewardItemType.Zip(stage._firstRewardItemValue, (itemId, count) => new ItemReward(itemId, count));

    /// <summary>With the player's bonus on the drops of towers or bosses.</summary>
    public static IEnumerable<ItemReward> OfClears(DesignStage.Data stage, int times = 1) => stage.GetBossRewardList()
        .Concat(stage.GetFixedRewardList())
        .Select(reward => new ItemReward(reward._itemId, Num.ToLong((double)WithBonus(reward, stage) * times), reward._type));

    /// <summary>What the next win pays: until the stage is cleared, its first rewards stand in front.</summary>
    public static void ShowNextWin(this RewardRow row, DesignStage.Data stage) =>
        row.ShowWithFirstClear(StageManager.Instance.IsClear(stage) ? [] : OfFirstClear(stage), OfClears(stage));

    private static IEnumerable<ItemReward> PatternsOf(DesignWorld.Data world) =>
        world._worldMapType == DesignWorld.Data.WorldMapType.Pattern && TableManager.Require<DesignStage>().GetStage(world._id, 1) is { } first
            ? first._rewardItemSeed.Select((_, index) => first.Reward(index)).Where(line => line._type == (int)ItemReward.eType.DesignPattern)
            : [];

    private static long WithBonus(ItemReward reward, DesignStage.Data stage)
    {
        if (stage.GetDesignWorld()!.Rules.DropBonus is not { } bonus)
        {
            return reward._count;
        }

        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter();
        hero?._legendId = LegendManager.Instance.GetLegendEquip(DesignLegend.Data.Category.Normal);
        return Num.ToLong(ContentsFunction.GetValue((int)bonus, reward._count, hero, reward._itemId, stage));
    }
}
