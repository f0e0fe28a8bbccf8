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

public sealed class DesignItemSubGrade() : KeyTable<int, DesignItemSubGrade.Data>(r => new Data(r), row => row._itemSubGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _itemSubGrade = r.Int("itemSubGrade");
        public readonly int _name = r.Int("name");
    }
}

/// <summary>What a merge of items takes and, by weight, gives.</summary>
public sealed class DesignGradeMerge() : KeyTable<int, DesignGradeMerge.Data>(r => new Data(r), row => row.id)
{
    public override void CalcData() => _dicData = Unique(row => row.id);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int needItemCount = r.Int("needItemCount");
        public readonly List<int> resultGrade = r.Ints("resultGrade");
        public readonly List<int> resultGradeChance = r.Ints("resultGradeChance");
        public readonly int sumSeed = r.Ints("resultGradeChance").Sum();
    }
}
