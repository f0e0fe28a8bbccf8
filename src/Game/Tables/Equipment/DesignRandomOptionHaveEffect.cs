namespace Brimoth;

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
