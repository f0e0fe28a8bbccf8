/*
 * Sends the reward for league fights through LeaguePay, refusing when SendForFights gives null,
 * and adds the guild's id for the answer.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueBattleReward : Rule<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override RecvGuildLeagueBattleRewardAck Answer(Call call, RecvGuildLeagueBattleRewardReq request)
    {
        var guildId = new LeagueBook(call).GuildId;
        var reward = new LeaguePay(call).SendForFights() ?? throw new Refusal(Texts.AlreadyTaken);
        reward._guildId = guildId;
        return new() { _rewardInfo = reward };
    }
}
