/*
 * Holds the built content to what the game shows its players: outfits, links from items to stages,
 * odds of options, and rewards. The first tests walk through whole tables, so new content is
 * checked without a change here. The odds are measured by rolling once from each seed position.
 * The reward tests run a HeadlessGame and compare what client or server hands out with the figures
 * in the stage and character rows. BuiltContent registers the tables before each case.
 */
using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth.Game.Tests;

/// <summary>What players are told, held against the game's own tables.</summary>
public sealed class PromiseTests
{
    public PromiseTests() => BuiltContent.RegisterTables();

    /// <summary>
    /// Tries each hero with each outfit of the Normal category. The skill ids must equal the hero's
    /// own in the same order, so an outfit that adds, drops or swaps a skill fails.
    /// </summary>
    [Fact]
    public void An_outfit_changes_nothing_but_the_look()
    {
        var outfits = Call.Table<DesignLegend>().FindCategory(Category.Normal)!;
        Assert.All(HeroRules.Heroes, hero => Assert.All(outfits, outfit => Assert.Equal(
            hero._skill, new Character { _designId = hero._id, _legendId = outfit._id }.GetSkillList(isUser: true, null).Select(skill => skill._id))));
    }

    /// <summary>A later stage may still be closed to a player who finds the item already.</summary>
    [Fact]
    public void The_way_to_an_item_leads_to_the_first_monsters_that_have_it()
    {
        // Find takes the first match, so the row order of the stage table decides which stage
        // counts as first.
        var stages = Call.Table<DesignStage>()._data.FindAll(static stage => stage.GetDesignWorld()!.IsNormalWorld());
        // Items whose link isn't a stage of a normal world are left out. When no monster of these
        // stages drops a linked item, Find gives null, which equals no link, and the item fails.
        Assert.All(Call.Table<DesignItem>()._data.Where(item => stages.Exists(stage => stage._id == item._stageLink)), item => Assert.Equal(
            stages.Find(stage => stage._respawnCharacterGroup.SelectMany(static group => Call.Table<DesignCharacterGroup>().GetData(group)!)
                .Any(monster => Call.Table<DesignCharacter>().Require(monster._characterId)._reward.Exists(drop => drop._itemId == item._id)))?._id,
            item._stageLink));
    }

    /// <summary>Who rolls by hand begins with a new seed each time.</summary>
    [Theory]
    [InlineData(RandomOption.eType.Legend)]
    [InlineData(RandomOption.eType.Skill)]
    public void Options_come_as_often_as_shown_in_every_slot(RandomOption.eType type)
    {
        var pool = Call.Table<DesignRandomOptionMagic>()._data.FindAll(row => row.randomOptionType == (int)type);
        // The seeds are the fixed run from 1 to Positions, so the counts are the same on each run
        // and a failure can be repeated.
        var rolls = Enumerable.Range(1, SeededDraws.Positions).Select(seed =>
        {
            RandomOption[] slots = [new(), new(), new()];
            SeededDraws.Roll(SeededDraws.Generator(seed), pool, slots);
            return Array.ConvertAll(slots, slot => slot._designId);
        }).ToList();
        for (var slot = 0; slot < 3; slot++)
        {
            // Slots are counted apart, since a total over all three could hide one slot that leans
            // one way and another that makes up for it.
            var counts = rolls.CountBy(roll => roll[slot]).ToDictionary();
            Assert.All(pool, option =>
            {
                // An option's share is its seed over the sum of the pool. The cast keeps the
                // product and the division out of whole numbers.
                var expected = (double)SeededDraws.Positions * option.seed / pool.Sum(row => row.seed);
                // An option that was not rolled counts as 0, which fails once more than 12.25 are
                // expected.
                Assert.InRange(counts.GetValueOrDefault(option.id), expected - Luck(expected), expected + Luck(expected));
            });
        }

        // About three and a half standard deviations of a count: 100 expected allows 65 to 135.
        static double Luck(double expected) => 3.5 * Math.Sqrt(expected);
    }

    /// <summary>A kill there pays three coins, so that a tenth is less than one. Over all seeds the average is exact.</summary>
    [Fact]
    public void A_tenth_more_gold_and_experience_is_a_tenth_more_on_the_first_stage()
    {
        // One kill for each seed position.
        const int kills = SeededDraws.Positions, goldFound = 11, experience = 12;
        using var game = new HeadlessGame(SampleAccount.New, call => call.AddUpgrades((goldFound, 10), (experience, 10)));
        var stage = Call.Table<DesignStage>().Require(1);
        var monster = Call.Table<DesignCharacter>().Require(Call.Table<DesignCharacterGroup>().GetData(stage._respawnCharacterGroup[0])![0]._characterId);
        var shown = new List<ItemReward>();
        var request = new List<BattleRewardReqData>();
        for (var i = 1; i <= kills; i++)
        {
            var seed = Global.Instance.GetRandomSeed();
            // The client works out its own drops from the seed, and the same seed goes into the
            // request, so both sides can be compared.
            monster.GetRandomReward(shown, seed, PartyManager.Instance.GetCurrentPartyBattleCharacter()!, stage);
            request.Add(new() { _characterId = monster._id, _rewardIndex = i, _randomSeed = seed });
        }

        // Read before the request, as the rewards are measured as a difference.
        var (gold, exp) = (game.Count(Gold), Global.Instance._User._exp);
        game.Succeed(WebConnector.Add<WWWBattleReward>(), req => (req._stageId, req._reqDataList) = (stage._id, request));
        // The product comes first and the division last, so a fraction is cut off once from the
        // whole sum and not at each kill: three coins with a tenth more would be cut back to 3.
        Assert.Equal(kills * 3 * 11 / 10, shown.Where(reward => reward._itemId == Gold).Sum(reward => reward._count));
        Assert.Equal(kills * 3 * 11 / 10, game.Count(Gold) - gold);
        // A kill is worth 5 experience before the bonus.
        Assert.Equal(kills * 5 * 11 / 10, Global.Instance._User._exp - exp);
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("1", 2)]
    public void Two_hands_for_treasure_double_patterns_like_all_else_that_is_drawn(string doubled, int times)
    {
        using var game = new HeadlessGame();
        var stage = Call.Table<DesignStage>().Require(WorldIds.FirstWave);
        // Five claims are put together, so that both reward types turn up in the draw.
        var drawn = game.OnServer(call =>
        {
            call.Account.Set((int)ClientSave.eType.StageRandomRewardDouble, doubled, call.Now);
            return Enumerable.Range(0, 5).SelectMany(_ => Spoils.Claim(call, stage, 1).Drawn).ToList();
        });
        // Both types must be there, or the check below could pass without having seen one of them.
        Assert.Equal([0, 1], drawn.Select(reward => reward._type).Distinct().Order());
        // The row's value for the item is the base. With the save set to 1 each count is twice
        // that, whatever the type.
        Assert.All(drawn, reward => Assert.Equal(times * stage._rewardItemValue[stage._rewardItemType.IndexOf(reward._itemId)], reward._count));
    }
}
