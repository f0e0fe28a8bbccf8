namespace Brimoth;

/// <summary>Names of the kinds of items that bonuses aim at.</summary>
public sealed class DesignItemDetailType()
    : KeyTable<int, DesignItemDetailType.Data>(r => new Data(r), row => row._itemDetailType)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _itemDetailType = r.Int("itemDetailType");
        public readonly int _name = r.Int("name");
    }
}
