namespace Brimoth;

/// <summary>The grades of a hero: level cap, growth and price.</summary>
public sealed class DesignCharacterUpgrade()
    : IdTrackTable<DesignCharacterUpgrade.Data>(r => new Data(r), row => row._id, row => row._type, row => row._grade)
{
    /// <summary>The number of grades; 1 for a type without rows.</summary>
    public int GetMax(int type) => GetTrack(type)?.Count ?? 1;

    /// <summary>The first grade that allows the level; 1 when none does.</summary>
    public int FindGrade(int type, int level) => GetTrack(type)?.Values.FirstOrDefault(row => row._maxLevel >= level)?._grade ?? 1;

    /// <summary>The level cap of the highest grade that the type has; 1 without rows.</summary>
    public int FindMaxLevel(int type)
    {
        for (var grade = TableManager.Get<DesignCharacterGrade>()?._data.Count ?? 0; grade >= 1; grade--)
        {
            if (GetData(type, grade) is { } row)
            {
                return row._maxLevel;
            }
        }

        return 1;
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _type = r.Int("type");
        public readonly int _grade = r.Int("grade");
        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly int _plusStat = r.Int("plusStat");

        /// <summary>The level from which a hero can rise to this grade.</summary>
        public int GetNeedLevel() => Before()?._maxLevel ?? 0;
    }
}
