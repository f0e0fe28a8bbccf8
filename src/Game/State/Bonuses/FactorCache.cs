namespace Brimoth;

/// <summary>
/// Caches the last factors of each stat. An entry is valid until a bonus list is rebuilt, also for other situations
/// that differ only in what no bonus depends on.
/// </summary>
internal sealed class FactorCache
{
    /// <summary>Cache slots for sums that are not stats themselves.</summary>
    public const int DamageUp = 1;
    public const int DamageDown = 2;

    private const int SlotCount = 160;

    private readonly Entry?[] _entries = new Entry?[SlotCount];

    /// <summary>The cache entry to read or fill; null for a stat that no table can name.</summary>
    public Entry? Find(int slot)
    {
        if ((uint)slot >= SlotCount)
        {
            return null;
        }

        return _entries[slot] ??= new();
    }

    public void Clear() => Array.Clear(_entries);

    public sealed class Entry
    {
        public Factors Factors;
        private int _version;
        private int _compareValue;
        private int _world;
        private int _target;
        private Dependencies _dependencies;

        public bool IsValid(int version, in Situation situation) => _version == version
            && (!DependsOn(Dependencies.CompareValue) || _compareValue == situation.CompareValue)
            && (!DependsOn(Dependencies.World) || _world == situation.World)
            && (!DependsOn(Dependencies.Target) || _target == situation.TargetId);

        public void Store(int version, in Situation situation, in Factors factors, Dependencies dependencies)
        {
            (_version, Factors, _dependencies) = (version, factors, dependencies);
            (_compareValue, _world, _target) = (situation.CompareValue, situation.World, situation.TargetId);
        }

        private bool DependsOn(Dependencies part) => (_dependencies & part) != 0;
    }

    /// <summary>The parts of a situation that the conditions of the bonuses have looked at.</summary>
    [Flags]
    public enum Dependencies
    {
        None = 0,
        CompareValue = 1,
        World = 2,
        Target = 4,
    }
}
