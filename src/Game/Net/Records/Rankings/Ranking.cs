namespace Brimoth;

/// <summary>A ranking of one world.</summary>
public sealed class Ranking
{
    public int _worldId;
    public List<Ranking.Data>? _rankings;
    public long _totalCount;

    /// <summary>Null without a rank.</summary>
    public Ranking.Data? _myRanking;

    /// <summary>A place in whole percent of all who are ranked, from 1 to 100.</summary>
    public static int GetPercent(int rank, long totalCount) => totalCount > 0 ? (int)Math.Clamp(rank * 100L / totalCount, 1, 100) : 100;

    public sealed class Data
    {
        /// <summary>1 is the best.</summary>
        public int _rank;
        public double _score;
        public DateTime _updateTime;
        public int _charId;
        public int _legendId;
        public string _userName = "";
        public int _stageNum;
        public int _userId;
    }
}
