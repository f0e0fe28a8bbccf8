namespace Brimoth;

/// <summary>The reward for the best score.</summary>
public sealed class GuildLeagueBattleReward
{
    public int _guildId;
    public long _leagueIdx;
    public double _highScore;

    /// <summary>A guild-boss-rank row.</summary>
    public int _designId;

    /// <summary>How many fights it pays.</summary>
    public int _fights = 1;

    public static List<ItemReward> For(DesignGuildBossRank.Data rank, int fights) =>
        rank._rewardItem.ConvertAll(reward => new ItemReward(reward._itemId, Num.Multiply(reward._count, fights), reward._type));
}
