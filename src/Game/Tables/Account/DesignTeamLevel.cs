using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>What team experience is worth in levels. Levels stand in rising order, from 1 without gaps.</summary>
public sealed class DesignTeamLevel() : KeyTable<int, DesignTeamLevel.Data>(r => new Data(r), row => row._teamLevel)
{
    /// <summary>Experience equal to a level's bound belongs to the next level; beyond the last bound it stays at the last.</summary>
    public Data? GetLevel(BigInteger exp)
    {
        for (var i = 0; i < _data.Count - 1; i++)
        {
            if (_data[i]._teamExp > exp)
            {
                return _data[i];
            }
        }

        return _data.LastOrDefault();
    }

    public Data? GetMaxLevel() => GetData(_dicData.Count);

    public override void CalcData()
    {
        base.CalcData();
        for (var i = 0; i < _data.Count; i++)
        {
            var row = _data[i];
            row._table = this;
            if (_dicData[row._teamLevel] != row)
            {
                continue;
            }

            row._teamExp = BigInteger.TryParse(row._strTeamExp, NumberStyles.Float, CultureInfo.InvariantCulture, out var exp)
                ? exp
                : throw new TableException(GetType().Name, i + 1, "teamExp", $"\"{row._strTeamExp}\" is not a number.");
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _teamLevel = r.Int("teamLevel");
        public readonly string _strTeamExp = r.Text("teamExp");
        public readonly List<int> _rewardItemType = r.Ints("rewardItemType");
        public readonly List<long> _rewardItemValue = r.Longs("rewardItemValue");
        internal DesignTeamLevel _table = null!;

        /// <summary>What reaching the level gives.</summary>
        public IEnumerable<(int Item, long Count)> Rewards() => _rewardItemType.Zip(_rewardItemValue);

        /// <summary>All the experience at which this level ends.</summary>
        public BigInteger _teamExp { get; internal set; }

        public Data? PrevLevel() => _teamLevel < 2 ? null : _table.GetData(_teamLevel - 1);

        /// <summary>The highest level gives itself.</summary>
        public Data? NextLevel() => IsMaxLevel() ? this : _table.GetData(_teamLevel + 1);

        public int MaxLevel() => _table.GetMaxLevel()?._teamLevel ?? _teamLevel;

        public bool IsMaxLevel() => _teamLevel == MaxLevel();

        /// <summary>What is still missing to leave this level.</summary>
        public BigInteger GetReqExp(BigInteger exp) => BigInteger.Max(_teamExp - exp, 0);
    }
}
