namespace Brimoth.GameServer;

/// <summary>What the heroes earned while the player was away.</summary>
public sealed class OfflineReward : Rule<OfflineRewardReq, OfflineRewardAck>
{
    protected override OfflineRewardAck Answer(Call call, OfflineRewardReq request)
    {
        TimeAway.End(call);
        var minutes = TimeAway.Take(call);
        var answer = (minutes > 0 ? Pay(call, minutes) : null) ?? throw Refusal.Silent;
        answer._isLongest = minutes >= call.Definitions.Lists.OfflineCapMinutes;
        return answer;
    }

    /// <summary>Null when there is nothing to pay: an empty list would open the screen.</summary>
    public static OfflineRewardAck? Pay(Call call, int minutes)
    {
        if (Stage(call) is not { } stage)
        {
            return null;
        }

        var earned = OfflineEarnings.Of(stage, minutes, call.Stats);
        if (earned.Rewards.Count == 0)
        {
            return null;
        }

        call.Purse.Gain(earned.Rewards);
        call.GainExp(earned.Exp);
        call.Account.Notes._offlineTime = call.Now;
        return new()
        {
            _stageId = stage._id,
            _rewardTime = minutes,
            _exp = $"{earned.Exp}",
            _rewardList = earned.Rewards,
        };
    }

    /// <summary>The stage last played, when the player may be there; else the furthest one cleared.</summary>
    public static DesignStage.Data? Stage(Call call)
    {
        var stages = Call.Table<DesignStage>();
        if (int.TryParse(call.Account.Find(SaveType.LastPlayStage)?._value, out var last)
            && stages.GetData(last) is { } played && played.GetDesignWorld()?.IsNormalWorld() == true && call.Stages.IsOpen(played))
        {
            return played;
        }

        return call.Account.Get<GetStageAck>()._list
            .Select(record => stages.GetStage(record._worldId, record._stage))
            .OfType<DesignStage.Data>()
            .Where(stage => stage.GetDesignWorld()?.IsNormalWorld() == true)
            .MaxBy(stage => stage._id);
    }
}
