using System.Globalization;

namespace Brimoth;

/// <summary>Damage dealt in one score-deal world, and the rewards taken for it.</summary>
public sealed class BossDealRankingData
{
    public int _worldId;
    public DateTime _updateTime;

    /// <summary>The most damage dealt in one battle.</summary>
    public double _maxDamage;
    public double _sumDamage;

    /// <summary>One entry a reward row of the world's group.</summary>
    public List<bool> _isRewards = [];

    // ---- The reward flags as text: numbers with commas between them, 0 for false

    public static BossDealRankingData ParseDatas(int worldId, DateTime updateTime, double maxDamage, double sumDamage, string text) =>
        new() { _worldId = worldId, _updateTime = updateTime, _maxDamage = maxDamage, _sumDamage = sumDamage, _isRewards = ParseDatas(text) };

    public static List<bool> ParseDatas(string text) =>
    [
        .. text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(number => int.Parse(number, CultureInfo.InvariantCulture) != 0),
    ];

    public static string ParseDatas(BossDealRankingData record) => ParseDatas(record._isRewards);

    public static string ParseDatas(List<bool> flags) => ParseDatas(flags.ConvertAll(isTaken => isTaken ? 1 : 0));

    public static string ParseDatas(List<int> numbers) => string.Join(',', numbers);
}
