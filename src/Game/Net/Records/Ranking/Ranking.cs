namespace Brimoth;

/// <summary>A ranking of one world.</summary>
public sealed class Ranking
{
    public int _worldId;
    public List<Ranking.Data>? _rankings;
    public long _totalCount;

    /// <summary>Null without a rank.</summary>
    public Ranking.Data? _myRanking;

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
