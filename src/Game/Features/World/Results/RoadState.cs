namespace Brimoth;

public enum RoadState
{
    /// <summary>The stage refuses so weak a hero.</summary>
    Barred,

    /// <summary>The stage is open, but the hero has lost there and is hardly stronger since.</summary>
    Lost,

    /// <summary>The hero has lost there while all his skills waited for a tap, and they still do.</summary>
    Idle,

    Open,
}
