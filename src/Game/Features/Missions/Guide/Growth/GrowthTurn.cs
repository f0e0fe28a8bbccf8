namespace Brimoth;

/// <summary>What brings most for a press comes first.</summary>
internal enum GrowthTurn
{
    /// <summary>Something that the player has already is put to use.</summary>
    Use,

    /// <summary>Levels for gold, which compete for it.</summary>
    Gold,

    /// <summary>Levels for goods of their own.</summary>
    Goods,

    /// <summary>Long lists of small steps.</summary>
    SmallSteps,

    /// <summary>They bring no power, but what the others are paid with.</summary>
    Supplies,
}
