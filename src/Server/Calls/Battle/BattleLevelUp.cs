/*
 * TeamExperience.Reach works out the level, the experience left over and the items to spend. The
 * rule then pays those items, mails the rewards and stores the new level; if the level stays the
 * same, nothing is spent.
 */
namespace Brimoth.GameServer;

/// <summary>Raises the team level as far as experience and the items that are worth some reach.</summary>
public sealed class BattleLevelUp : Rule<BattleLevelUpReq, BattleLevelUpAck>
{
    protected override BattleLevelUpAck Answer(Call call, BattleLevelUpReq request)
    {
        var user = call.User;
        var reached = TeamExperience.Reach(user._level, user._exp, call.Purse.Count);
        if (reached.Level == user._level)
        {
            return new();
        }

        call.Purse.Pay(reached.Used);
        var levels = Call.Table<DesignTeamLevel>();
        // Each level passed gives its own rewards: from 5 to 8, those of 6, 7 and 8.
        for (var level = user._level + 1; level <= reached.Level; level++)
        {
            foreach (var (item, count) in levels.GetData(level)!.Rewards())
            {
                call.Mail(item, count, call.Definitions.Lists.LevelMailId);
            }
        }

        (user._level, user._exp) = (reached.Level, reached.Exp);
        return new() { _isLevelUp = true };
    }
}
