namespace Brimoth;

/// <summary>What each step of a slot costs, steps counted from 0.</summary>
public sealed class DesignPowerStoneMaterial() : IdTrackTable<DesignPowerStoneMaterial.Data>(
    r => new Data(r), row => row._id, row => row._slot, row => row._step, unique: true)
{
    /// <summary>The last step of the slot; 0 for a slot without rows.</summary>
    public int GetStepCount(int slot) => Math.Max(Count(slot) - 1, 0);

    public sealed class Data(RowReader r) : TrackRow<Data>(
        r.Cost(mismatchMessage: (items, amounts) => $"needItemType.Count != needItemValue.Count - {items},{amounts}"))
    {
        public readonly int _id = r.Int("id");
        public readonly int _slot = r.Int("slot");
        public readonly int _step = r.Int("step");

        public Data? GetNext() => Next();
    }
}
