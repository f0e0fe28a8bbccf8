namespace Brimoth.Harness;

/// <summary>A fight with a boss who can fall, from the first frame to the death of either.</summary>
/// <param name="Power">The hero's, against what the stage asks for.</param>
/// <param name="KnownTricks">All that the boss could have shown.</param>
public sealed record Duel(DesignStage.Data Stage, double Power, int KnownTricks)
{
    private const float LastMoment = 0.5f;

    private float _secondsFaced;

    public bool IsWon { get; private set; }

    /// <summary>One of them has fallen, or the time is over.</summary>
    public bool IsDecided => IsWon || LowestHealth == 0 || (Stage._victoryTime > 0 && Seconds + LastMoment >= Stage._victoryTime);

    public float Seconds { get; private set; }

    /// <summary>How many of his tricks the boss has used.</summary>
    public int Tricks { get; private set; }

    /// <summary>The hero's health at its lowest, as a share.</summary>
    public float LowestHealth { get; private set; } = 1;

    /// <summary>The share of time in which the hero looked at the boss.</summary>
    public float Faced => Seconds > 0 ? _secondsFaced / Seconds : 1;

    internal void Note(BattleObjectHero? hero, BattleObjectHero boss, float seconds)
    {
        Seconds += seconds;
        Tricks = boss._skillCondition.UsedSkills.Count(IsTrick);
        IsWon = boss._isDeath;
        LowestHealth = Math.Min(LowestHealth, hero?.HPRatio ?? 0);
        if (hero is not null && hero.GetFlipX() == hero.LookPosition.X <= boss.LookPosition.X)
        {
            _secondsFaced += seconds;
        }
    }

    /// <summary>What a boss uses now and then, unlike his stamps.</summary>
    public static bool IsTrick(DesignSkill.Data skill) => skill._coolTimeType != DesignSkill.Data.CoolTimeType.None;
}
