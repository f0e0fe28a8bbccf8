namespace Brimoth;

/// <summary>The names of the steps within an item grade.</summary>
public sealed class DesignItemSubGrade() : KeyTable<int, DesignItemSubGrade.Data>(r => new Data(r), row => row._itemSubGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _itemSubGrade = r.Int("itemSubGrade");
        public readonly int _name = r.Int("name");
    }
}
