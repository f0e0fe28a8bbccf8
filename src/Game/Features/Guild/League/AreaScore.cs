namespace Brimoth;

/// <summary>The sums of the player's guild and of its opponent in one area of the league.</summary>
public readonly record struct AreaScore(double Mine, double Theirs)
{
    public bool IsAhead => Mine > Theirs;

    public bool IsBehind => Mine < Theirs;

    /// <summary>The own part of both sums, from 0 to 1.</summary>
    public float Share => Mine > 0 ? (float)(Mine / (Mine + Theirs)) : 0;

    /// <summary>The same as the opponent sees it.</summary>
    public AreaScore Swap() => new(Theirs, Mine);
}
