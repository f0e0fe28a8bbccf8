namespace Brimoth;

/// <summary>Short offers that a milestone calls up.</summary>
public sealed class DesignInstantShopCategory()
    : KeyTable<int, DesignInstantShopCategory.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<eCondition, List<Data>> _dicDataByCondition = [];

    public enum eCondition
    {
        None = 0,
        LevelUp = 1,
        StageFirstClear = 2,
        Size = 3,
    }

    /// <summary>The offers whose values are all met, each by the one at its own place.</summary>
    public List<Data> CreateShop(eCondition condition, int[] valueList) =>
        _dicDataByCondition.GetValueOrDefault(condition)?
            .FindAll(row => row._conditionValue.Count <= valueList.Length
                && row._conditionValue.Zip(valueList).All(pair => pair.First == pair.Second)) ?? [];

    public override void CalcData()
    {
        base.CalcData();
        _dicDataByCondition = GroupRows(row => row._condition, Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly eCondition _condition = r.Enum<eCondition>("condition");

        /// <summary>For a first clear the world, then the stage's number. A 0 leaves its place to the next.</summary>
        public readonly List<int> _conditionValue =
            [.. new[] { r.Int("conditionValue1"), r.Int("conditionValue2") }.Where(value => value >= 1)];

        public readonly int _remainTimeMinutes = r.Int("remainTime");
        public readonly List<int> _productList = r.Ints("product");
    }
}
