namespace Brimoth;

public enum RoadState
{
    /// <summary>The stage refuses so weak a hero.</summary>
    Barred,

    /// <summary>The stage is open, but the hero has fallen there and is hardly stronger since.</summary>
    Lost,

    Open,
}
