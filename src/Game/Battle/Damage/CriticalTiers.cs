using CriticalType = Brimoth.BattleObjectBase.CriticalType;

namespace Brimoth;

/// <summary>The three tiers of a critical hit. Each is drawn only after the one before succeeded, and their factors multiply.</summary>
public readonly record struct CriticalTiers(CriticalTiers.Tier First, CriticalTiers.Tier Second, CriticalTiers.Tier Third)
{
    /// <param name="draw">Gives a whole number from 1 to 10000.</param>
    public CriticalType Roll(Func<int> draw) =>
        !First.Succeeds(draw()) ? CriticalType.None
        : !Second.Succeeds(draw()) ? CriticalType.Critical
        : !Third.Succeeds(draw()) ? CriticalType.Critical2
        : CriticalType.Critical3;

    public double Apply(double multiplier, CriticalType reached) => reached switch
    {
        CriticalType.Critical => multiplier * First.Factor,
        CriticalType.Critical2 => multiplier * First.Factor * Second.Factor,
        CriticalType.Critical3 => multiplier * First.Factor * Second.Factor * Third.Factor,
        _ => multiplier,
    };

    /// <summary>A buff of the critical damage raises the first tier only.</summary>
    public CriticalTiers WithBuff(double factor) => this with { First = First with { Factor = First.Factor * factor } };

    public readonly record struct Tier(float Percentage, double Factor)
    {
        public bool Succeeds(int draw) => draw / 100f <= Percentage;
    }
}
