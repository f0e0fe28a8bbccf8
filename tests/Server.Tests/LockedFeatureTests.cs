/*
 * Sends one request per feature twice: first from a new account that has goods but no progress,
 * then after the account was enriched and its worlds cleared. The request stays the same, so only
 * the account's state can explain the different answers.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>What no screen offers yet is refused, whatever the player could pay, and works once it opens.</summary>
public sealed class LockedFeatureTests(RichServer rich) : IClassFixture<RichServer>
{
    private const int PetItem = 3101;
    private const int Sword = 1104;

    /// <summary>
    /// The key doubles as the name of the test case. A new feature needs only an entry here,
    /// provided the goods and worlds given in the test suffice for its request.
    /// </summary>
    private static readonly Dictionary<string, ReqParam> Features = new()
    {
        ["altar"] = new AddAltarExpReq { _addItems = [(Sword, 1)] },
        ["traits"] = new LevelUpCharacteristicReq { _designId = 1 },
        ["masteries"] = new LevelUpMasteryReq { _mastery = new() { _designId = 101 } },
        ["pets"] = new LevelUpPetReq { _datas = [new() { _designId = 1, _level = 2 }] },
        ["legends"] = new LearnLegendReq { _legendId = 1 },
        ["guilds"] = new JoinGuildReq { GuildName = "Lantern Row" },
        ["dungeon"] = new FinishBattleReq { _worldId = DungeonWorld, _stageNum = 1 },
        ["world boss"] = new FinishBattleReq { _worldId = WorldBossWorld, _stageNum = 1, _score = 1000 },
        ["pattern waves"] = new FinishBattleReq { _worldId = PatternWorld, _stageNum = 1 },
        ["pattern claim"] = new FinishBattleRewardReq { _worldId = PatternWorld },
    };

    public static TheoryData<string> FeatureNames => [.. Features.Keys];

    [Theory]
    [MemberData(nameof(FeatureNames))]
    public void Is_refused_until_it_opens(string feature)
    {
        var player = rich.Server.Login();
        // Goods come first, so that the refusal cannot be put down to an empty purse.
        player.Call<TestGoldAck>(new TestGoldReq());
        player.Give(PetItem, 1);
        player.Give(Sword, 2);
        player.Give(Herbs, 1000);
        player.Call<AckParam>(Features[feature], Refused);

        player.Enrich();
        player.ClearWorlds(1, 2, 3, 4, 5);
        player.Call<AckParam>(Features[feature]);
    }
}
