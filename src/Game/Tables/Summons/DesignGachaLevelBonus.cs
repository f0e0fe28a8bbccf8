namespace Brimoth;

/// <summary>What summons pay on the side: for completing a step, and again and again on the last.</summary>
public sealed class DesignGachaLevelBonus : Table<DesignGachaLevelBonus.Data>
{
    private Dictionary<(Data.eRewardType Type, int Gacha), Data> _dicData = [];

    public Data? GetData(Data.eRewardType rewardType, int gachaIdx) => _dicData.GetValueOrDefault((rewardType, gachaIdx));

    public override void CalcData() => _dicData = IndexByUnique(row => (row.rewardType, row.gachaIndex));

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int gachaIndex = r.Int("gachaIndex");
        public readonly eRewardType rewardType = r.Enum<eRewardType>("rewardType");

        /// <summary>Summons for one repeated reward.</summary>
        public readonly int rewardCondition = r.Int("rewardCondition");

        public readonly OrderedDictionary<int, long> _rewardItem = r.Cost("itemId", "itemValue");

        public enum eRewardType
        {
            levelUp = 1,
            repeat = 2,
        }
    }
}
