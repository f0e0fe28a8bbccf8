/*
 * Keeps the walked cells and taken rewards of a labyrinth as text, and parses them anew on each
 * read, so changing a returned collection leaves the text as it was. Cells are numbered from 1,
 * row by row.
 */
using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>The player's way through one labyrinth.</summary>
public sealed class EventLabyrinthData
{
    public const int Width = 15;
    public const int Height = DesignLabyrinthStageMap.Cells;

    public int _designId;
    public int _stageId;
    public DateTime _updateTime;
    public int _stageCount;

    /// <summary>Numbers of the cells walked.</summary>
    public string _pastRoad = "";

    /// <summary>Pairs of reward slot and times taken.</summary>
    public string _rewards = "";

    [JsonIgnore]
    public List<int> PastRoad => [.. _pastRoad.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    [JsonIgnore]
    public Dictionary<int, int> Rewards => ReadPairs(_rewards);

    /// <summary>
    /// With 15 cells a row, x 2 and y 1 give 2 + 15 + 1 = 18; back, 17 % 15 is 2 and 17 / 15 is 1.
    /// </summary>
    public static int GetPositionIdx(int x, int y) => x + (y * Width) + 1;

    public static int GetPositionX(int idx) => (idx - 1) % Width;

    public static int GetPositionY(int idx) => (idx - 1) / Width;

    /// <summary>
    /// "3,1|5,2" gives 3 → 1 and 5 → 2, and empty text an empty dictionary. A repeated first number
    /// or a pair without its second throws.
    /// </summary>
    internal static Dictionary<int, int> ReadPairs(string text) => text
        .Split('|', StringSplitOptions.RemoveEmptyEntries)
        .Select(static pair => pair.Split(',', StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(static pair => int.Parse(pair[0]), static pair => int.Parse(pair[1]));
}
