namespace Brimoth;

/// <summary>
/// Caches the last factors of each stat. An entry is valid until a bonus list is rebuilt, also for other situations
/// that differ only in what no bonus asked about.
/// </summary>
internal sealed class KeptFactors
{
    /// <summary>Cache slots for sums that are not stats themselves.</summary>
    public const int DamageUp = 1;
    public const int DamageDown = 2;

    private const int Places = 160;

    private readonly Entry?[] _entries = new Entry?[Places];

    /// <summary>The cache entry to read or fill; null for a stat that no table can name.</summary>
    public Entry? Find(int place)
    {
        if ((uint)place >= Places)
        {
            return null;
        }

        return _entries[place] ??= new();
    }

    public void Clear() => Array.Clear(_entries);

    public sealed class Entry
    {
        public Factors Factors;
        private int _version;
        private int _compareValue;
        private int _world;
        private int _target;
        private Asked _asked;

        public bool Holds(int version, in Situation situation) =>
            _version == version
            && (_asked == Asked.Nothing
                || (((_asked & Asked.CompareValue) == 0 || _compareValue == situation.CompareValue)
                    && ((_asked & Asked.World) == 0 || _world == situation.World)
                    && ((_asked & Asked.Target) == 0 || _target == situation.TargetId)));

        public void Keep(int version, in Situation situation, in Factors factors, Asked asked) =>
            (_version, _compareValue, _world, _target, Factors, _asked) =
            (version, situation.CompareValue, situation.World, situation.TargetId, factors, asked);
    }

    /// <summary>What the conditions looked at.</summary>
    [Flags]
    public enum Asked
    {
        Nothing = 0,
        CompareValue = 1,
        World = 2,
        Target = 4,
    }
}
