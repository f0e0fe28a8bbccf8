/*
 * Keeps an account's own guild boss record and hands it out together with the guild's book, so
 * that a caller gets both from one call.
 */
namespace Brimoth.GameServer;

/// <summary>An account's guild boss record, kept when the guild changes.</summary>
public sealed class BossFights
{
    public double _best;
    public int _highStage;
    public int _lastStage;
    public DateTime _fought;
    public DateTime _rewarded;

    public static (GuildBook Guild, BossFights Fights) Of(Call call) => (GuildBook.Of(call), call.Account.Get<BossFights>());

    /// <summary>
    /// Without a guild boss world in the tables, world 0 is asked for.
    /// </summary>
    public static DesignStage.Data Stage(Call call, int stage) =>
        call.OpenStage(Call.Table<DesignWorld>().GetGuildBossWorld()?._id ?? 0, stage);
}
