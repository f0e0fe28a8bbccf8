/*
 * Plays whole battles without a screen and checks that a victory reaches the server and its
 * rewards the account. FirstStageOf picks a stage from the tables, SampleBattle starts it after an
 * optional preparation of the account, and Until lets the game run up to a limit in seconds. The
 * assertions then ask the client's StageManager or, through OnServer, the server's own books.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Game.Tests;

/// <summary>The first stage of every kind of world, played without a press by a hero of little more than the power that it asks for.</summary>
public sealed class EveryMapTypeTests
{
    private const double Strength = 1.2;
    private const int LongestFightSeconds = 200;
    private const int ResultSeconds = 3;

    private static readonly int[] UsualSkills = [1001, 1002, 1003, 1005, 1006, 1009];

    /// <summary>
    /// A new kind of world joins the test by itself. Event and Pattern are taken out because they
    /// have their own tests below: an event stage plays on past its time limit, and of a Pattern
    /// stage only the first clear is awaited.
    /// </summary>
    public static TheoryData<WorldMapType> MapTypesWithAnEnd =>
        [.. Enum.GetValues<WorldMapType>().Except([WorldMapType.Max, WorldMapType.Event, WorldMapType.Pattern])];

    [Theory]
    [MemberData(nameof(MapTypesWithAnEnd))]
    public void The_stage_is_won_and_paid(WorldMapType mapType)
    {
        var stage = FirstStageOf(mapType);
        var needsGuild = mapType is WorldMapType.GuildBoss or WorldMapType.GuildBattle;
        // The level and the price have to be there before the request for a guild is sent below.
        using var game = SampleBattle.Start(stage._id, Strength, prepare: needsGuild ? AffordGuild : null);
        if (needsGuild)
        {
            game.Send(WebConnector.Add<WWWCreateGuild>(), req => (req.Name, req.MarkSpriteName) = ("Second Soup", "001"));
        }

        // These two only book the win; their rewards are claimed on the world map.
        var sure = mapType is WorldMapType.Dungeon or WorldMapType.WorldBoss ? [] : stage.GetBossRewardList().Concat(stage.GetFixedRewardList());
        // Notes the amounts held before the fight. An item may be both a first reward and a sure
        // one, and ToDictionary throws on a repeated key, so Distinct has to come first.
        var prizes = stage._firstRewardItemType.Concat(sure.Select(reward => reward._itemId))
            .Distinct().ToDictionary(item => item, Stored);
        var battle = game.Battle!;
        if (DuelWatch.IsDuel(stage))
        {
            battle.Arm(UsualSkills);
        }

        game.Until(() => !battle.IsPlaying, "the fight ends", LongestFightSeconds);
        Assert.True(battle._result && battle.User is not null);
        // Works both ways: a battle with a Mode must have scored, and one without must not.
        Assert.Equal(battle.Mode is not null, battle.GetBossScore() > 0);

        game.Wait(ResultSeconds);
        Assert.Null(game.Box);
        Assert.True(game.OnServer(call => call.Stages.IsClear(stage._worldId, stage._stage)));
        // Any gain is enough, as only the kinds of items are known here and not their amounts.
        Assert.All(prizes, prize => Assert.True(Stored(prize.Key) > prize.Value, $"Item {prize.Key} is paid."));

        long Stored(int itemId) => game.OnServer(call => call.Purse.Count(itemId));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(36)]
    [InlineData(66)]
    public void A_field_boss_is_beaten_and_paid(int stageId)
    {
        using var game = SampleBattle.Start(stageId, strength: 6);
        var battle = game.Battle!;
        battle.Arm(UsualSkills);
        var stage = battle._designStage;
        // Takes the last but one of the first rewards, so the list needs at least two entries.
        var book = stage._firstRewardItemType[^2];
        game.Until(() => StageManager.Instance.IsClear(stage), "the boss is beaten", LongestFightSeconds);
        Assert.Equal(1, game.Count(book));
    }

    [Fact]
    public void The_first_wave_is_beaten_and_booked()
    {
        var stage = FirstStageOf(WorldMapType.Pattern);
        using var game = SampleBattle.Start(stage._id, Strength);
        // The client's record ends the wait; the next line checks that the server agrees.
        game.Until(() => StageManager.Instance.IsClear(stage), "the wave is beaten", LongestFightSeconds);
        Assert.True(game.OnServer(call => call.Stages.IsClear(stage._worldId, stage._stage)));
    }

    [Fact]
    public void An_event_stage_pays_kills_past_its_time_limit_and_is_left_when_the_event_is_over()
    {
        var stage = FirstStageOf(WorldMapType.Event);
        using var game = SampleBattle.Start(stage._id, Strength);
        var gold = game.Count(Gold);
        game.Wait(stage._victoryTime + 1);
        // The amount before came from the client, the one after is the server's, so the kills must
        // have been booked there and not merely shown.
        Assert.True(game.Battle!.IsPlaying && game.OnServer(call => call.Purse.Count(Gold)) > gold);

        // The hero must not die, so that the end of the event is what closes the stage.
        game.Battle.User!.MakeImmortal();
        game.Now = stage.GetDesignWorld()!._endDate.AddSeconds(1);
        // Battle may be null while scenes change; the comparison with true counts that as not yet.
        // The limit allows one more full round and five seconds.
        game.Until(() => game.Battle?._designWorld.IsNormalWorld() == true, "the last normal stage is back", stage._victoryTime + 5);
    }

    private static void AffordGuild(Call call)
    {
        call.SetLevel(TableManager.GameConfig("openMenu_Guild", 1));
        var price = Util.GetSplitList<int>(TableManager.GameConfig("guildMakePrice"));
        call.Goods.Give(price[0], price[1]);
    }

    private static DesignStage.Data FirstStageOf(WorldMapType mapType)
    {
        // The tables are needed before any game has started, because the tests choose their stage
        // first.
        BuiltContent.RegisterTables();
        return TableManager.Require<DesignStage>()._data.First(stage => stage.GetDesignWorld()!._worldMapType == mapType);
    }
}
