/*
 * Starts from account data without a stage record, or with a boolean fight flag, and checks that
 * login and reading bring it up to what the game uses.
 */
namespace Brimoth.Game.Tests;

public sealed class OlderAccountTests
{
    [Fact]
    public void The_login_adds_the_first_wave_of_a_pattern_world_that_the_account_lacks()
    {
        using var game = new HeadlessGame(
            prepare: call => call.Account.Get<GetStageAck>()._list.RemoveAll(stage => stage._worldId == PatternWorld));

        Assert.True(StageManager.Instance.IsClear(PatternWorld, 1));
        Assert.NotEmpty(game.Succeed(WebConnector.Add<WWWFinishBattleReward>(), req => req._worldId = PatternWorld)._patterns);
    }

    /// <summary>
    /// Reading, writing and reading again must leave one owed fight, not two or none.
    /// </summary>
    [Fact]
    public void The_one_fight_that_the_league_owed_is_still_paid() =>
        Assert.Equal(1, StoredJson.Read<LeaguePlayer>(StoredJson.Write(StoredJson.Read<LeaguePlayer>("""{ "_isFightDue": true }"""u8)))._fightsDue);
}
