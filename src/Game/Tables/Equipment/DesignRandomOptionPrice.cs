namespace Brimoth;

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
