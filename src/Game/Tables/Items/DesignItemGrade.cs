namespace Brimoth;

/// <summary>Name and colour of the grades, and how often a summon seems to jump some of them (out of 10000).</summary>
public sealed class DesignItemGrade() : KeyTable<int, DesignItemGrade.Data>(r => new Data(r), row => row._itemGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _itemGrade = r.Int("itemGrade");
        public readonly int _name = r.Int("name");
        public readonly Color _textColor = r.Color("textColor");
        public readonly int _gradeJump_1 = r.Int("gradeJump_1");
        public readonly int _gradeJump_2 = r.Int("gradeJump_2");
        public readonly int _gradeJump_3 = r.Int("gradeJump_3");
    }
}
