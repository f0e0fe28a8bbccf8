namespace Brimoth.GameServer;

/// <summary>An account's guild boss record, kept when the guild changes.</summary>
public sealed class BossFights
{
    public double _best;
    public int _highStage;
    public int _lastStage;
    public DateTime _fought;
    public DateTime _rewarded;

    public static (GuildBook Guild, BossFights Fights) Of(Call call)
    {
        var guild = GuildBook.Of(call);
        SendUnclaimed(call);
        return (guild, call.Account.Get<BossFights>());
    }

    /// <summary>The daily reward of an earlier day, if nobody has claimed it, goes by mail.</summary>
    public static void SendUnclaimed(Call call)
    {
        var fights = call.Account.Get<BossFights>();
        if (fights._fought.Date < call.Now.Date && fights._rewarded.Date < fights._fought.Date
            && Call.Table<DesignGuildBossRank>().GetDataByPointBounded(fights._best) is { } rank)
        {
            fights._rewarded = fights._fought;
            call.Mail(rank._rewardItem, rank._mailId);
        }
    }

    public static DesignStage.Data Stage(Call call, int stage) =>
        call.OpenStage(Call.Table<DesignWorld>().GetGuildBossWorld()?._id ?? 0, stage);
}
