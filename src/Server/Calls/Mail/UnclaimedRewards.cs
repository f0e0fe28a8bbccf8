namespace Brimoth.GameServer;

/// <summary>What was earned and not claimed goes by mail when its time ends.</summary>
public static class UnclaimedRewards
{
    /// <summary>Before anybody looks into the mailbox.</summary>
    public static void Send(Call call)
    {
        call.Missions.Refresh();
        call.Achievements.SendUnclaimedOfWeek();
        call.Deals.StartPeriods();
        BossFights.SendUnclaimed(call);
        new LeaguePay(call).SendFromFormerGuilds();
    }
}
