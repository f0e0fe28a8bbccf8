namespace Brimoth;

/// <summary>The magics that a random option can hold, drawn by weight within their kind.</summary>
public sealed class DesignRandomOptionMagic()
    : KeyTable<int, DesignRandomOptionMagic.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _dicTypeData = [];

    /// <summary>All rows of the kind, in the order in which a draw walks them.</summary>
    public List<Data>? FindList(int randomOptionType) => _dicTypeData.GetValueOrDefault(randomOptionType);

    public override void CalcData()
    {
        base.CalcData();
        _dicTypeData = Groups(row => row.randomOptionType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int randomOptionType = r.Int("randomOptionType");
        public readonly int magicGrade = r.Int("magicGrade");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
        public readonly int seed = r.Int("seed");
    }
}

public sealed class DesignRandomOptionMagicGrade()
    : KeyTable<int, DesignRandomOptionMagicGrade.Data>(r => new Data(r), row => row.randomOptionMagicGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int randomOptionMagicGrade = r.Int("randomOptionMagicGrade");
        public readonly int name = r.Int("name");
        public readonly string textColor = r.Text("textColor");
    }
}

/// <summary>What a reroll costs, by price type and number of locked options.</summary>
public sealed class DesignRandomOptionPrice()
    : TrackTable<DesignRandomOptionPrice.Data>(r => new Data(r), row => row.randomOptionPriceType, row => row.holdCount)
{
    public Dictionary<int, Data>? GetData(int randomOptionPriceType) => GetTrack(randomOptionPriceType);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int randomOptionPriceType = r.Int("randomOptionPriceType");
        public readonly int holdCount = r.Int("holdCount");
    }
}

/// <summary>The bonus of a full set of options, each of at least the grade of the condition.</summary>
public sealed class DesignRandomOptionHaveEffect()
    : KeyTable<int, DesignRandomOptionHaveEffect.Data>(r => new Data(r), row => row.randomOptionHaveEffectType)
{
    public sealed class Data(RowReader r)
    {
        public readonly int randomOptionHaveEffectType = r.Int("randomOptionHaveEffectType");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
        public readonly int openCondition = r.Int("openCondition");
    }
}
