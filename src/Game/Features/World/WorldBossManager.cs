namespace Brimoth;

/// <summary>The other players of the coming fight against the world boss, and the player's last known rank there.</summary>
public sealed class WorldBossManager : Manager<WorldBossManager>
{
    /// <summary>The player's own battle position; shadow users count from 1.</summary>
    public const int PlayerPosition = 0;

    private static readonly TimeSpan RankingLifetime = TimeSpan.FromMinutes(5);

    private DateTime _myRankingReqTime;

    /// <summary>By battle position.</summary>
    public OrderedDictionary<int, ShadowUser> _shadowUserList { get; } = [];

    /// <summary>The battle positions in the order in which the fight and its result show them.</summary>
    public List<int> _worldBossUserPosition { get; } = [PlayerPosition];

    public Ranking? _myRanking { get; private set; }

    public void Init() => (_myRanking, _myRankingReqTime) = (null, default);

    public void Clear() => _shadowUserList.Clear();

    public void SetData(List<ShadowUser>? users)
    {
        Clear();
        foreach (var user in users?.OfType<ShadowUser>() ?? [])
        {
            user._battlePosition = _shadowUserList.Count + 1;
            _shadowUserList.Add(user._battlePosition, user);
        }

        MakeUserPosition();
    }

    public ShadowUser? GetShadowUser(int position) => _shadowUserList.GetValueOrDefault(position);

    /// <summary>Those whom the player has passed drop by a place. Without a rank he has passed nobody.</summary>
    public void CalcAsyncRank(int myRank)
    {
        foreach (var user in _shadowUserList.Values.Where(user => myRank > 0 && user._prevRank >= myRank))
        {
            user._prevRank++;
        }
    }

    /// <summary>True when the stored ranking is too old, or there is none.</summary>
    public bool CheckMyRanking() => Util.GetCurrentTime() - _myRankingReqTime >= RankingLifetime;

    /// <summary>The stored ranking; <paramref name="isWait"/> tells that a newer one has been asked for.</summary>
    public Ranking? GetMyRanking(int worldId, out bool isWait)
    {
        isWait = CheckMyRanking();
        if (isWait)
        {
            WebConnector.Add<WWWGetWorldBossMyRank>().Send(req => req._worldId = worldId);
        }

        return _myRanking;
    }

    public void SetMyRanking(Ranking? ranking) => (_myRanking, _myRankingReqTime) = (ranking, Util.GetCurrentTime());

    private void MakeUserPosition()
    {
        _worldBossUserPosition.Clear();
        _worldBossUserPosition.AddRange([PlayerPosition, .. _shadowUserList.Keys]);
        ShuffleData.Shuffle(_worldBossUserPosition);
    }
}
