/*
 * Sets the team's level or its experience: _isLevel tells which of them the number in _exp stands
 * for, and _isAdd whether it is added or replaces the old value.
 */
namespace Brimoth.GameServer;

public sealed class TestTeamLevelUp : DevRule<TestTeamLevelUpReq, TestTeamLevelUpAck>
{
    protected override TestTeamLevelUpAck Change(Call call, TestTeamLevelUpReq request)
    {
        var levels = Call.Table<DesignTeamLevel>();
        if (request._isLevel)
        {
            var target = request._isAdd ? call.User._level + request._exp : request._exp;
            call.User._level = (int)Math.Clamp(target, 1, levels.GetMaxLevel()!._teamLevel);
            // Experience has to fit the new level, so it is taken from the row before; without
            // such a row it is 0.
            call.User._exp = (long)(levels.GetData(call.User._level)!.PrevLevel()?._teamExp ?? 0);
        }
        else
        {
            call.User._exp = request._isAdd ? call.User._exp : 0;
            call.GainExp(request._exp);
        }

        return new();
    }
}
