namespace Brimoth.GameServer;

/// <summary>A made-up player: a line in rankings, an opponent, a guild member.</summary>
public sealed class OtherPlayer
{
    public int Id { get; set; }

    public LocalText Name { get; set; } = [];

    public int Level { get; set; }

    public int HeroId { get; set; }

    public int WeaponItemId { get; set; }

    public int[] LegendIds { get; set; } = [0, 0, 0];

    /// <summary>Id, level, fame; without any, the server gives them what fits their level.</summary>
    public int[][] Skills { get; set; } = [];

    public double Power { get; set; }

    public int StageId { get; set; }

    public int LoginHoursAgo { get; set; }
}
