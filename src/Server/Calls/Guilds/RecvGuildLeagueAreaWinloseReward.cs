/*
 * Mails the goods for the areas a guild won or lost in the league. The result comes from
 * LeagueBook, and each area's design row supplies its goods and mail id.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueAreaWinloseReward
    : Rule<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>
{
    protected override RecvGuildLeagueAreaWinloseRewardAck Answer(Call call, RecvGuildLeagueAreaWinloseRewardReq request)
    {
        var reward = new LeagueBook(call).TakeAreaReward();
        var tier = LeagueRules.GetTier(reward._leagueGroup);
        var areas = reward._areaWinloses!.ConvertAll(result => (Row: LeagueRules.GetArea(tier, result._areaDesignId), result._isWin));
        // One mail is sent per mail id, holding the goods of its areas together.
        foreach (var mail in areas.GroupBy(static area => area.Row.mailId))
        {
            var goods = mail.SelectMany(static area => area._isWin == 1 ? area.Row._winRewards : area.Row._loseRewards);
            call.Mail(ItemReward.Summed([.. goods]), mail.Key);
        }

        return new() { _rewardInfo = reward };
    }
}
