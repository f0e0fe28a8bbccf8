namespace Brimoth;

/// <summary>Fixed random numbers from 1 to 10000: client and server read them by position and so roll alike.</summary>
public sealed class DesignRandomSeed() : KeyTable<int, DesignRandomSeed.Data>(r => new Data(r), row => row._id)
{
    /// <summary>Also the chance of what is certain.</summary>
    public const int MaxValue = 10000;

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _value = r.Int("value");
    }
}
